/*
 * Shows one tilted crop picture that answers its first press by raising Collected with itself, and
 * ignores later ones. Removing it is left to the listener.
 */
using Korvane.Game.Core.Farm;
using Korvane.Game.UI.Farm;
using Quillon.Interface;
using Quillon.Maths;

namespace Korvane.Game.Core.Minigames.FarmMinigame;

/// <summary>Something ripe. It can be picked once, already when the button goes down.</summary>
public sealed class FarmMinigamePlant : Control
{
    public FarmMinigamePlant(ECropType crop, float tilt)
    {
        Add(new CropPicture(crop) { Height = 70, Width = 70 });
        Transform.LocalRotation = Rotations.FromEuler(0, 0, tilt);
        OnPress(() =>
        {
            if (IsCollected)
                return;

            // Set before the event, so that listeners already see it and another press can't count
            // twice.
            IsCollected = true;
            Collected?.Invoke(this);
        });
    }

    public bool IsCollected { get; private set; }

    public event Action<FarmMinigamePlant>? Collected;
}
