/*
 * Checks the order, removal and error behaviour of GenericEvent, which holds staying handlers and
 * handlers called once. First and Second write to _heard, and Heard invokes the event and joins
 * what they wrote, so one string shows who was called and in which order. The test framework makes
 * a new object for each test, so the event and the list always start empty.
 */
namespace MurrelKovrel.Tests.Core;

public class GenericEventTests
{
    readonly GenericEvent<string> _event = new();
    readonly List<string> _heard = [];

    void First(string text) => _heard.Add("first " + text);
    void Second(string text) => _heard.Add("second " + text);

    /// <summary>
    /// Clears the list first, so each answer covers one invocation. If a handler raises, the list
    /// keeps what was written until then.
    /// </summary>
    string Heard(string text)
    {
        _heard.Clear();
        _event.Invoke(text);
        return string.Join(", ", _heard);
    }

    [Fact]
    public void Handlers_that_stay_come_before_those_called_once()
    {
        _event.AddOneTime(Second);
        _event.Add(First);
        _event.Add(Second);
        Assert.Equal(3, _event.SubscribersCount);
        // Second was first added as a handler for one call, yet that call comes last, behind both
        // staying ones. The next invocation lacks it.
        Assert.Equal("first a, second a, second a", Heard("a"));
        Assert.Equal("first b, second b", Heard("b"));
        Assert.True(_event.Remove(First));
        Assert.False(_event.Remove(First));
        Assert.Equal("second c", Heard("c"));
    }

    [Fact]
    public void Removing_takes_the_staying_handler_before_the_one_called_once()
    {
        _event.Add(First);
        _event.AddOneTime(First);
        // First is subscribed in both ways. Had the single call been taken away instead, First
        // would still be heard at "b".
        Assert.True(_event.Remove(First));
        Assert.True(_event.Contains(First));
        Assert.Equal("first a", Heard("a"));
        Assert.Equal("", Heard("b"));
    }

    [Fact]
    public void Changes_during_an_invocation_hold_from_the_next_one_on()
    {
        bool removed = false, unknown = true;
        void Changing(string text)
        {
            removed = _event.Remove(First);
            // A new lambda was never subscribed, so even during an invocation the answer is false
            // at once.
            unknown = _event.Remove(_ => { });
            _event.Add(Second);
        }
        _event.AddOneTime(Changing);
        _event.Add(First);
        // Second is added while this round is running and must not be heard in it; at "b" it is,
        // and First is gone.
        Assert.Equal("first a", Heard("a"));
        Assert.True(removed);
        Assert.False(unknown);
        Assert.Equal("second b", Heard("b"));
    }

    [Fact]
    public void A_handler_that_raises_leaves_a_usable_event()
    {
        void Raising(string text)
        {
            _event.Add(Second);
            throw new InvalidOperationException("No.");
        }
        _event.Add(First);
        _event.AddOneTime(Raising);
        _event.AddOneTime(First);
        // The staying First is heard, then Raising ends the round before the last handler gets its
        // turn.
        Assert.Throws<InvalidOperationException>(() => Heard("a"));
        Assert.Equal(["first a"], _heard);
        // First is heard only once here, so the single call that was never reached is gone as
        // well. Second was added just before the exception and still counts.
        Assert.Equal("first b, second b", Heard("b"));
    }

    [Fact]
    public void All_handlers_of_one_object_can_be_removed_at_once()
    {
        // Its First is the same method on another object, so removal has to go by the target and
        // not by the method.
        var other = new GenericEventTests();
        _event.Add(First);
        _event.Add(other.First);
        _event.AddOneTime(First);
        Assert.Equal(2, _event.RemoveAllThatTarget(this));
        Assert.True(_event.Contains(other.First));
        // The other object's handler is still called, but it writes to its own list, so this one
        // stays empty.
        Assert.Equal("", Heard("a"));
    }
}
