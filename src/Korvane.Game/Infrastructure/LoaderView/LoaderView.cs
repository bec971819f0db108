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
        TakesKeys = true; // or a second press of Enter would ask again
        Add(Pieces.Shade(0.35f));
        Add(new Panel { new LoadingCircle(40).At(Place.Center()) }.Painted(Surfaces.Glass).At(Place.Center()).Sized(96, 96));
    }

    public void HideAndDestroy() => this.Display(false, _fadeDuration).OnEnd(Object.Destroy);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Alpha = 0;
        this.Display(true, _fadeDuration);
    }
}
