namespace Ostrel.MurrelKovrel;

/// <summary>Sends the fly through the room along one of the scene's six routes. On the last day of October it is a bat.</summary>
public class FlightManager : Component
{
    public enum EFlightDirection
    {
        LEFT = 0,
        RIGHT = 1,
    }

    const string PATH_LEFT = "Left", PATH_RIGHT = "Right";
    const int DAY_OF_HALLOWEEN = 31, MONTH_OF_HALLOWEEN = 10;
    const int RoutesEachWay = 3;

    /// <summary>Far beside the room, where it waits until its route takes it.</summary>
    const float Wings = 100;

    /// <summary>Both are drawn flying to the left.</summary>
    [Data] SceneObject _fly, _bat;

    /// <summary>How long the fly takes to cross the room, in seconds.</summary>
    [Data] float _flightTime = 7;
    EFlightDirection _flightDirection;
    SceneObject _flyingObject = null!;

    /// <summary>The names of the routes that the scene must have.</summary>
    internal static IEnumerable<string> Routes =>
        Enum.GetValues<EFlightDirection>().SelectMany(way => Enumerable.Range(1, RoutesEachWay).Select(number => RouteName(way, number)));

    public void StartAnimation()
    {
        _flyingObject.Position = new(_flightDirection == EFlightDirection.RIGHT ? -Wings : Wings, 0, 0);
        _flightDirection = (EFlightDirection)Dice.Looks.Int(0, 2);
        _flyingObject.GetBelow<SpriteRenderer>(inactive: true)!.MirrorX = _flightDirection == EFlightDirection.RIGHT;
        _flyingObject.Active = true;
        Tween.Stop(_flyingObject);
        Tween.Along(_flyingObject, RouteName(_flightDirection, Dice.Looks.Int(1, RoutesEachWay + 1)), _flightTime, end: OnPathCompleted);
    }

    public void OnPathCompleted() => _flyingObject.Active = false;

    protected override void Wake() => _flyingObject = Clock.Now is { Day: DAY_OF_HALLOWEEN, Month: MONTH_OF_HALLOWEEN } ? _bat : _fly;

    static string RouteName(EFlightDirection way, int number) => $"{(way == EFlightDirection.RIGHT ? PATH_RIGHT : PATH_LEFT)}{number}";
}
