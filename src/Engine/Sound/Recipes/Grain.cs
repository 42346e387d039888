namespace Murrel;

/// <summary>Random numbers that are the same for the same seed everywhere, so that a text always gives the same sound.</summary>
internal struct Grain(uint seed)
{
    uint _state = Mix(seed);

    /// <summary>From -1 to 1.</summary>
    public float Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (int)_state / 2147483648f;
    }

    /// <summary>Neighbouring seeds give unlike numbers from the first one on.</summary>
    static uint Mix(uint seed)
    {
        seed = (seed + 0x9E3779B9) * 0x85EBCA6B;
        seed = (seed ^ seed >> 13) * 0xC2B2AE35;
        return (seed ^ seed >> 16) | 1;
    }
}
