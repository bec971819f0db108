using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.UI.Design;
using Quillon.Assets;
using Quillon.Interface;
using Quillon.Maths;
using Quillon.Rendering;
using Quillon.Tasks;

namespace Korvane.Game.Infrastructure.Curtain;

/// <summary>Changes the picture behind the curtain now and then. One that doesn't load is left out.</summary>
internal sealed class CurtainSlideshow(IAssetProvider assets, FrameTasks tasks, RandomSource random)
{
    public async Task RunAsync(Backdrop backdrop, CurtainServiceConfig config, CancellationToken token)
    {
        var shown = 0; // the default picture; the others count from 1
        while (config.Backgrounds.Count > 0 && await tasks.RealDelay(config.BackgroundSwitchInterval, token).Quietly())
        {
            shown = random.PickOther(shown, config.Backgrounds.Count + 1);
            if (await LoadAsync(shown == 0 ? config.DefaultBackground : config.Backgrounds[shown - 1]) is not { } picture)
                continue;

            backdrop.FadeTo(picture, config.BackgroundFadeDuration);
            await tasks.RealDelay(config.BackgroundFadeDuration, token).Quietly();
        }
    }

    /// <summary>Null when there is none. It stays in memory as long as it is shown.</summary>
    public async Task<Picture?> LoadAsync(AssetReference reference)
    {
        if (!reference.IsValid)
            return null;

        var handle = await assets.LoadWithHandle<Texture>(reference);
        try
        {
            return await handle is { } texture ? new LivePicture(texture) : null;
        }
        catch (Exception e)
        {
            Log.Warning($"The picture {reference} did not load", e);
            return null;
        }
        finally
        {
            assets.ReleaseHandle(handle);
        }
    }
}
