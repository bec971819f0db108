using Korvane.Content.Delivery;
using Korvane.Content.Interface;
using Korvane.Game.UI.Design;
using Quillon;
using Quillon.Interface;

namespace Korvane.Content.Scenes;

/// <summary>The picture behind the loader and the menu. A worker decodes it, once for as long as somebody shows it.</summary>
internal sealed class FrontPicture(Host host)
{
    private readonly WeakReference<Picture?> _shown = new(null);

    public Backdrop ShowOn(Backdrop backdrop)
    {
        if (_shown.TryGetTarget(out var picture))
            backdrop.Picture = picture;
        else
            host.Tasks.Detach(DecodeForAsync(backdrop));
        return backdrop;
    }

    private async Task DecodeForAsync(Backdrop backdrop)
    {
        backdrop.Picture = new LivePicture(await host.Tasks.Run(() => GameContent.Decode(host, CityPictures.Front.Read())));
        _shown.SetTarget(backdrop.Picture);
    }
}
