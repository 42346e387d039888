// Only the distance, for shadows.
#ifdef VERTEX
void main() { gl_Position = ToPicture * inWorld(InPlace); }
#else
void main() { }
#endif
