/*
 * Covers the screens with a dimmed layer and a loading circle that catches pointer and keys,
 * fading in whenever it is enabled and out before it is destroyed.
 */
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Tools;
using Quillon.Interface;

namespace Korvane.Game.Infrastructure.LoaderView;

public sealed class LoaderView : Canvas
{
    private const int AboveScreens = 90;

    private readonly float _fadeDuration;

    public LoaderView(float fadeDuration)
    {
        _fadeDuration = fadeDuration;
        Order = AboveScreens;
        CatchesPointer = true;
        (TakesKeys, KeepsTyping) = (true, true); // or a second press of Enter would ask again
        Add(Pieces.Shade(0.35f));
        Add(new Panel { new LoadingCircle(40).At(Place.Center()) }.Painted(Surfaces.Glass).At(Place.Center()).Sized(96, 96));
    }

    /// <summary>
    /// Destruction is handed to the fade as its final step, so the view outlives this call.
    /// </summary>
    public void HideAndDestroy() => this.AnimationDisplay(false, _fadeDuration, Object.Destroy);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.AnimationDisplayFrom(true, 0, _fadeDuration);
    }
}
