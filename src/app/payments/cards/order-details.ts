export type OrderDetails = Partial<Record<string, string | number | null>>;

/** What a firm has told of an order: "…?key=value,key=value", or JSON. Nothing when it is neither. */
export function readOrderDetails(text: string | null | undefined): OrderDetails {
  const query = text?.split('?')[1];
  if (query !== undefined) {
    return Object.fromEntries(
      query.split(',').map((pair) => {
        const [key = '', value] = pair.split('=');
        return [key, value];
      }),
    );
  }
  try {
    return Object(JSON.parse(text ?? '')) as OrderDetails;
  } catch {
    return {};
  }
}
