using Korvane.Game.Infrastructure.Factory;
using Quillon.Assets;

namespace Korvane.Game.Core.Jobs;

/// <summary>Shows in the world where a driver has to stop. There is one at a time.</summary>
internal sealed class DestinationRing(IFactory factory)
{
    private GameObject? _ring; // null while there is none, or it loads
    private int _places;

    public void Show(AssetReference look, Vector3 place)
    {
        Hide();
        ShowAsync(look, place, _places).Forget();
    }

    public void Hide()
    {
        _places++;
        factory.ReleaseInstance(_ring);
        _ring = null;
    }

    private async Task ShowAsync(AssetReference look, Vector3 place, int wanted)
    {
        var ring = await factory.InstantiateAsync<GameObject>(look, parent: null);
        if (wanted != _places)
        {
            factory.ReleaseInstance(ring);
            return;
        }

        _ring = ring;
        ring?.Transform.Position = place;
    }
}
