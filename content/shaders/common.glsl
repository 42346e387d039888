// Put before every shader. Colours come and go multiplied by their alpha, except Tint and material colours.
const float Pi = 3.14159265;

vec4 multiplied(vec4 color) { return vec4(color.rgb * color.a, color.a); }

#ifdef VERTEX
layout(location = 0) in vec3 InPlace;
layout(location = 1) in vec2 InPoint;
layout(location = 2) in vec4 InColor;
layout(location = 3) in vec3 InNormal;
layout(location = 4) in vec3 InOutward;

uniform mat4 ToWorld;    // from the object
uniform mat4 ToPicture;  // from the world

out vec2 Point;
out vec4 Tint;
out vec3 Place;
out vec3 Normal;

// Whole vertex stages: of a picture that covers its target, and of a sprite whose tint is passed on as it is.
void overTarget()
{
    Point = InPlace.xy * 0.5 + 0.5;
    gl_Position = vec4(InPlace.xy, 0, 1);
}

void asSprite()
{
    Point = InPoint;
    Tint = InColor;
    gl_Position = ToPicture * vec4(InPlace, 1);
}

// For a sprite that faces a camera above it: the depth is that of an upright sheet through its foot. The corner comes nearer by its
// height on the sprite times the tangent of the camera's pitch.
void asUprightSprite(float foot)
{
    asSprite();
    vec3 forward = vec3(ToPicture[0].w, ToPicture[1].w, ToPicture[2].w);
    float sine = -forward.y, cosineSquared = max(1.0 - sine * sine, 0.1);
    // What is drawn below the foot would sink into the floor, so it comes nearer too.
    float nearer = abs(InPlace.y - foot) * sine / cosineSquared + 0.1;
    vec4 upright = ToPicture * vec4(InPlace - forward * nearer, 1);
    gl_Position.z = upright.z / upright.w * gl_Position.w;
}
#else
in vec2 Point;
in vec4 Tint;
in vec3 Place;
in vec3 Normal;

uniform sampler2D Picture;  // of a sprite or label; white for shapes

out vec4 Result;
#endif
