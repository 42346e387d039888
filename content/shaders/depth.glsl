// Only the distance, for shadows.
#ifdef VERTEX
void main() { gl_Position = ToPicture * ToWorld * vec4(InPlace, 1); }
#else
void main() { }
#endif
