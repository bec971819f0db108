using Korvane.Content.Audio;
using Korvane.Content.Catalogue;
using Korvane.Content.NPC;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Quillon;
using Quillon.Assets;
using Quillon.Interface;

namespace Korvane.Content.Delivery;

/// <summary>
/// All that one feature brings to what is seen, heard and tuned: a small class in the feature's folder, and one line in
/// <see cref="FeatureContents"/>. Override what the feature has, with <c>=></c>: whatever an initializer makes would shape the
/// scenery, which asks each feature for its sounds, and be a reason to make that again.
/// </summary>
public abstract class FeatureContent
{
    public virtual IEnumerable<GameText> Texts => [];

    /// <summary>What can be bought, found, carried or worn.</summary>
    public virtual IEnumerable<Item> Items => [];

    /// <summary>Screens of the city, each made by <see cref="Screen"/>.</summary>
    public virtual IEnumerable<ScreenRow> Screens => [];

    public virtual IEnumerable<ScreenRow> MenuScreens => [];

    /// <summary>Its screens with made-up data, by the word that follows <c>--gallery</c>.</summary>
    public virtual IEnumerable<(string Name, Func<Canvas> Build)> Gallery => [];

    /// <summary>What can be heard in the city.</summary>
    public virtual IEnumerable<SoundFamily> Sounds => [];

    /// <summary>What those who do business in the city also say, to some players or at some moment.</summary>
    public virtual IEnumerable<HostTalk> Talks => [];

    /// <summary>One object for each class of configuration that services of the city ask for.</summary>
    public virtual IEnumerable<object> Tuning => [];

    public virtual IEnumerable<object> MenuTuning => [];
    public virtual IEnumerable<object> ProjectTuning => [];

    /// <summary>Things that the game makes by reference.</summary>
    public virtual void AddTemplates(AssetSystem assets, Stock? stock)
    {
    }

    /// <summary>Adds what can be seen, heard and touched to a networked object of this feature.</summary>
    /// <param name="kind">Compare it with <see cref="NetworkedKind.NumberOf{T}"/>.</param>
    public virtual void Dress(ENetworkObject kind, GameObject built, Stock? stock)
    {
    }

    /// <inheritdoc cref="GameScreens.Window"/>
    protected static ViewProviderConfig Window => GameScreens.Window;

    /// <inheritdoc cref="GameScreens.Form"/>
    protected static ViewProviderConfig Form => GameScreens.Form;

    /// <inheritdoc cref="GameScreens.Menus"/>
    protected static ViewProviderConfig Menus => GameScreens.Menus;

    /// <inheritdoc cref="GameScreens.Stage"/>
    protected static ViewProviderConfig Stage => GameScreens.Stage;

    /// <summary>Found by <see cref="AssetKeys.Of(string)"/>.</summary>
    protected static void Add(AssetSystem assets, string name, Func<GameObject> build) =>
        assets.Register(AssetKeys.Of(name).Id, new Template(name, build));

    /// <param name="manners">How it behaves among the others: none for the HUD, else <see cref="Window"/>, <see cref="Form"/> or <see cref="Stage"/>.</param>
    protected static ScreenRow Screen<TProvider, TView>(EViewSortingOrder order, ViewProviderConfig? manners = null)
        where TProvider : BaseViewProvider<TView> where TView : BaseView, new() =>
        ScreenRow.Of<TProvider, TView>(order, manners);
}
