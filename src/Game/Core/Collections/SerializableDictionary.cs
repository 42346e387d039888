/*
 * Pairs _keys[i] with _values[i], so both lists must keep the same length and order. Lookups scan
 * the keys from the front and take longer as the list grows. The sealed classes at the end fix the
 * value type.
 */
using System.Diagnostics.CodeAnalysis;

namespace Ostrel.Core;

/// <summary>Texts to values, kept as two lists so that records and content files can hold it.</summary>
public abstract class SerializableDictionary<TValue>
{
    [Data] List<string> _keys = [];
    [Data] List<TValue> _values = [];

    public int Count => _keys.Count;

    public TValue this[string key]
    {
        set
        {
            // Setting "a" to 1 and then to 2 finds index 0 the second time and overwrites it, so
            // Count stays 1.
            int at = _keys.IndexOf(key);
            if (at >= 0)
            {
                _values[at] = value;
                return;
            }
            _keys.Add(key);
            _values.Add(value);
        }
    }

    public bool TryGetValue(string key, [MaybeNullWhen(false)] out TValue value)
    {
        int at = _keys.IndexOf(key);
        value = at >= 0 ? _values[at] : default;
        return at >= 0;
    }

    public void Clear()
    {
        _keys.Clear();
        _values.Clear();
    }
}

public sealed class StringStringDictionary : SerializableDictionary<string>;

public sealed class StringIntDictionary : SerializableDictionary<int>;

public sealed class StringFloatDictionary : SerializableDictionary<float>;

public sealed class StringObjectDictionary : SerializableDictionary<object>;
