using Korvane.Game.UI.GameViews;
using Quillon.Assets;

namespace Korvane.Game.UI.ViewService;

/// <summary>Makes views and keeps closed ones for the next time. Waits for it are cancelled when the scope ends.</summary>
public interface IViewCacheFactory
{
    /// <summary>Views of this class are never destroyed to save room.</summary>
    void AddAlwaysCached(Type viewType);

    Task<T> LoadAndCreateView<T>(Type providerType, AssetReference reference) where T : BaseView;

    /// <summary>Makes it in advance, so that it opens at once.</summary>
    Task PreloadView<T>(Type providerType, AssetReference reference, CancellationToken token) where T : BaseView;

    void ReleaseView(Type providerType);
}
