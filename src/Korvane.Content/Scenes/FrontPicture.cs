using Korvane.Content.Delivery;
using Korvane.Content.Interface;
using Quillon;
using Quillon.Interface;
using Quillon.Rendering;

namespace Korvane.Content.Scenes;

/// <summary>The picture behind the loader and the menu. A worker decodes it, once for as long as somebody shows it.</summary>
internal sealed class FrontPicture(Host host)
{
    private readonly WeakReference<Picture?> _shown = new(null);
    private Task<Texture>? _decoding = Decode(host); // at once, since the loader is the first thing to be seen

    public Backdrop ShowOn(Backdrop backdrop)
    {
        if (_shown.TryGetTarget(out var picture))
            backdrop.Picture = picture;
        else
            host.Tasks.Detach(DecodeForAsync(backdrop));
        return backdrop;
    }

    private static Task<Texture> Decode(Host host) => host.Tasks.Run(() => GameContent.Decode(host, CityPictures.Front.Read()));

    private async Task DecodeForAsync(Backdrop backdrop)
    {
        backdrop.Picture = new LivePicture(await (_decoding ??= Decode(host)));
        _shown.SetTarget(backdrop.Picture);
        _decoding = null;
    }
}
