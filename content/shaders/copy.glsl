// A picture over the whole target.
#ifdef VERTEX
void main() { overTarget(); }
#else
uniform sampler2D Source;

void main() { Result = texture(Source, Point); }
#endif
