using Quillon.Input;

namespace Korvane.Game.UI.Gestures;

/// <summary>What two fingers on a touch screen do.</summary>
public static class Pinch
{
    /// <summary>Pixels between the two fingers that are down; 0 while there are fewer or more.</summary>
    public static float GetPinch(this InputState input)
    {
        var (count, first, second) = (0, Vector2.Zero, Vector2.Zero);
        for (var i = 0; i < input.Fingers.Count; i++)
        {
            if (input.Fingers[i].Phase != FingerPhase.Ended)
                (count, first, second) = (count + 1, second, input.Fingers[i].Position);
        }

        return count == 2 ? Vector2.Distance(first, second) : 0;
    }
}
