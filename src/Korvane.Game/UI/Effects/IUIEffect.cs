using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.Update;
using Quillon.Interface;

namespace Korvane.Game.UI.Effects;

/// <summary>Something over the whole picture. Features find it by its class, see <see cref="GameViews.EffectView"/>.</summary>
public interface IUIEffect;

public interface IOneShotEffect
{
    event Action<IOneShotEffect>? Finished;
    RectTransform RectTransform { get; }
}

/// <summary>A mark that points to where a blow came from, however the player turns.</summary>
public interface IDamageIndicator : IOneShotEffect
{
    /// <param name="direction">The way the blow went, in the world.</param>
    /// <param name="cameraYaw">Degrees.</param>
    void Show(Vector3 direction, float cameraYaw, float duration);

    void UpdateRotation(float cameraYaw);
}

public interface IDamageIndicatorEffect : IUpdatable, IUIEffect, ICustomInitializable
{
    /// <param name="hitDirection">The way the blow went, in the world.</param>
    void Play(Vector3 hitDirection);
}
