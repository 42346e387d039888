using System.Collections.Concurrent;

namespace Murrel;

/// <summary>The program in its surroundings.</summary>
public static partial class App
{
    static readonly ConcurrentQueue<Action> Posted = new();

    /// <summary>Runs something on the main thread at the beginning of the next frame. Any thread may ask.</summary>
    public static void Post(Action action) => Posted.Enqueue(action);

    internal static void RunPosted()
    {
        for (int left = Posted.Count; left > 0 && Posted.TryDequeue(out var action); left--)
        {
            try
            {
                action();
            }
            catch (Exception e)
            {
                Log.Error(e);
            }
        }
    }

    [AtStart]
    static void Begin() => Posted.Clear();
}
