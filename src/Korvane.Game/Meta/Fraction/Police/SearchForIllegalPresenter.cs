/*
 * Shows what a search has found, and sends back what the officer decides. The provider's event
 * brings ids and counts; Open turns the ids into names, keeps the result in _found and shows the
 * screen, where Attach hands it to the view. Each of the three buttons hides the screen and sends
 * one answer. When the local player stops, the screen is hidden without an answer.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction.Mechanics.SearchIllegal;
using Korvane.Game.UI;
using Korvane.Game.UI.Fraction.Police;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Fraction.Police;

/// <summary>Shows an officer what a search has found, and tells the server what comes of it.</summary>
public sealed class SearchForIllegalPresenter(
    IViewService views, Own<IPlayer> officer, Own<INetworkPoliceFractionProvider> police, IInventoryItemsConfigService items,
    ILocalizationController texts)
    : Presenter<SearchForIllegalView>(views.GetViewProvider<SearchForIllegalProvider>())
{
    /// <summary>
    /// Starts as two empty lists, so there is no null to hand to the view.
    /// </summary>
    private Illegals _found = new([], []);

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        police.Follow(line => line.ShowFoundIllegal += Open, line => line.ShowFoundIllegal -= Open);
        officer.Follow(player => player.LocalPlayerStopped += Screen.Hide, player => player.LocalPlayerStopped -= Screen.Hide);
    }

    protected override void Attach(SearchForIllegalView view)
    {
        view.CloseButtonClicked += Complete;
        view.DocsButtonClicked += CheckDocuments;
        view.SeizeIllegalButtonClicked += Seize;
        view.SetData(_found);
    }

    protected override void Detach(SearchForIllegalView view)
    {
        view.CloseButtonClicked -= Complete;
        view.DocsButtonClicked -= CheckDocuments;
        view.SeizeIllegalButtonClicked -= Seize;
    }

    private void Open(IllegalData data)
    {
        // A missing array counts as nothing found. Items keep their count, while weapons come as
        // bare ids and get only a name. An item with id 7 and count 3 becomes its name with 3, or
        // "7" with 3 if it isn't in the config.
        _found = new([.. (data.Items ?? []).Select(item => new Illegal(NameOf(item.Id), item.Count))], [.. (data.WeaponId ?? []).Select(NameOf)]);
        Screen.Show();
    }

    /// <summary>The number itself of a thing that this client doesn't know.</summary>
    private string NameOf(uint id) => items.GetInventoryItemConfig(id) is { } item ? texts.GetFormattedLocalizedString(item.LocalizedKeyName) : $"{id}";

    /// <summary>
    /// Closing the screen by its button is an answer too, not a silent end.
    /// </summary>
    private void Complete() => Answer(ESearchResponse.Complete);
    private void CheckDocuments() => Answer(ESearchResponse.CheckDocuments);
    private void Seize() => Answer(ESearchResponse.ConfiscateIllegal);

    private void Answer(ESearchResponse answer)
    {
        Screen.Hide();
        // The id sent along is the officer's own, not that of the citizen searched. Without a
        // provider, "?." skips the arguments as well, so officer.Value isn't read then.
        police.Value?.SendSearchForIllegalResponse(new(answer, officer.Value!.NetworkIdentity.NetId));
    }
}
