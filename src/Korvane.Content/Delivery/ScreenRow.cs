using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Quillon;

namespace Korvane.Content.Delivery;

/// <summary>A screen with its layer and its manners.</summary>
public sealed record ScreenRow(Type Provider, ViewProviderConfig Config, Template Template)
{
    public static ScreenRow Of<TProvider, TView>(EViewSortingOrder order, ViewProviderConfig? manners = null)
        where TProvider : BaseViewProvider<TView> where TView : BaseView, new()
    {
        // By the provider, because several may show the plain view.
        var config = (manners ?? new()) with { ViewReference = AssetKeys.Of<TProvider>(), SortOrder = order };
        return new(typeof(TProvider), config, new Template(typeof(TView).Name, static () => new TView().Object));
    }
}
