import { Button } from '../design/button';

export function FrameGallery() {
  return <Button>Buy a ticket</Button>;
}
