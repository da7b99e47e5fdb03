export function onConnected(hear: () => void): () => void {
  addEventListener('online', hear);
  return () => removeEventListener('online', hear);
}
