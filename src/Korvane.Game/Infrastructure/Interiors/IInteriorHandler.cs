namespace Korvane.Game.Infrastructure.Interiors;

/// <summary>The feature that one kind of interior belongs to.</summary>
public interface IInteriorHandler
{
    /// <summary>The rooms stay for a while after the player has left, such as a showroom during a test drive.</summary>
    bool KeepLoadedOnExit { get; }

    void InteriorEnter(InteriorData data);
    void InteriorExit();
}
