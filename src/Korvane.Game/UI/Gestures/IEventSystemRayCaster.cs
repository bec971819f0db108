namespace Korvane.Game.UI.Gestures;

/// <summary>Looks again and again which widgets of a kind lie under one point of the screen, such as the middle of a map.</summary>
public interface IEventSystemRayCaster<T> where T : class
{
    /// <summary>At each look that finds some. The list is used again: copy what you keep.</summary>
    event Action<IReadOnlyList<T>, Vector2>? IndicatorsDetected;

    /// <summary>Once, when the last one has gone.</summary>
    event Action? IndicatorsLost;

    void SetRayPosition(Vector2 position);

    /// <summary>The first look is taken at once.</summary>
    void Enable();

    void Disable();

    /// <summary>One look, now.</summary>
    IReadOnlyList<T> Cast(out Vector2 position);
}
