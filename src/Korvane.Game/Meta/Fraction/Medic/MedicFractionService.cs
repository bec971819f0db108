/*
 * Shows the open medic calls. The list is requested before the screen opens, so that Attach can
 * fill the view from _calls. While a view is attached, CallsChanged requests the list again and
 * refills it. Accepting a call sends the id of its sender.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Infrastructure.WorldDistricts;
using Korvane.Game.UI;
using Korvane.Game.UI.Fraction.MedicCalls;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Fraction.Medic;

/// <summary>The open calls, and pills for those who need one.</summary>
public sealed class MedicFractionService(
    Own<INetworkMedicFractionProvider> medic, IViewService views, WorldDistrictsService districts, ILocalizationController texts)
    : Presenter<MedicCallsView>(views.GetViewProvider<MedicCallsViewProvider>()), IMedicFractionService
{
    private MedicCallData[]? _calls; // null before the first answer

    public void OpenCallsView() => RequestCalls(Screen.Show);

    public void SuggestPill(IPlayer player) => medic.Value?.SuggestPill(player);

    protected override void Attach(MedicCallsView view)
    {
        view.CloseRequested += Screen.Hide;
        view.CallAccepted += Accept;
        medic.Value?.CallsChanged += Refresh;
        Fill(view);
    }

    protected override void Detach(MedicCallsView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.CallAccepted -= Accept;
        medic.Value?.CallsChanged -= Refresh;
    }

    private void Accept(uint sender) => medic.Value?.AcceptCall(sender);

    /// <summary>
    /// The answer may come after the view has gone; then only _calls is renewed.
    /// </summary>
    private void Refresh() => RequestCalls(() =>
    {
        if (View is { } view)
            Fill(view);
    });

    private void RequestCalls(Action answered) => medic.Value?.RequestCalls(calls =>
    {
        // A null answer keeps the former calls, and neither opens nor refills the screen.
        if (calls is null)
            return;

        _calls = calls;
        answered();
    });

    /// <summary>
    /// The place names follow the order of the calls, so an index means the same call in both
    /// arrays.
    /// </summary>
    private void Fill(MedicCallsView view) => view.Initialize(_calls, [.. (_calls ?? []).Select(call => NameOf(districts.GetDisplayName(call.Position)))]);

    /// <summary>
    /// A place "Docks" is looked up as "_area_Docks"; without such a text, "Docks" itself is shown.
    /// </summary>
    private string NameOf(string place) => texts.GetLocalizedStringOrDefault($"_area_{place}", place);
}
