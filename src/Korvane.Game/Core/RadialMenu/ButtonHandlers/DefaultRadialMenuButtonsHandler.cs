/*
 * Ties the buttons of the default ring to the features behind them. Initialize in the base class
 * stores the tools and then calls AddActions, which fills a table from button number to action;
 * Handle later looks up the pressed number and ignores an unknown one. Entries that name a service
 * close the ring before they ask it. A second entry for the same button would replace the first.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.Documents;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Army;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.Game.Meta.Fraction.Mechanics.Wanted;
using Korvane.Game.Meta.Fraction.Media;
using Korvane.Game.Meta.Fraction.Medic;
using Korvane.Game.Meta.Fraction.Police;
using Korvane.Game.Meta.Phone;
using Korvane.Game.Meta.Quest;
using Korvane.Game.Meta.RealEstate;
using static Korvane.Game.Core.RadialMenu.EDefaultRadialButton;

namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>What the player can do without anybody else.</summary>
public sealed class DefaultRadialMenuButtonsHandler(InteractWithPlayerRadialMenuButtonsHandler people, ILocalPlayerProvider players)
    : BaseRadialMenuButtonsHandler
{
    protected override void AddActions()
    {
        // Goes straight to ShowSubMenu, without the unloading that the service entries do first.
        AddSubMenu<SubAnimationRadialMenuButtonsHandler>(Animation);
        Add<IDocumentsService>(Docs, static documents => documents.OpenOwnDocuments());
        // The enum name is needed here: a bare Inventory would mean the namespace
        // Korvane.Game.Core.Inventory, which is found before the static import.
        Add<IPlayerInventoryService>(EDefaultRadialButton.Inventory, static inventory => inventory.OpenInventory());
        Add<IPhoneService>(EDefaultRadialButton.Phone, static phone => phone.StartInteraction());
        Add<IQuestService>(EDefaultRadialButton.Quest, static quests => quests.ShowQuestsView());
        Add<IFractionService>(EDefaultRadialButton.Fraction, static fraction => fraction.OpenFractionView());
        Add<IMedicFractionService>(MedicCalls, static medics => medics.OpenCallsView());
        Add<RealEstateService>(EDefaultRadialButton.RealEstate, static houses => houses.ShowInsideInfo());
        Add<IMediaFractionService>(Advertisement, static media => media.OpenModerationView());
        Add<PoliceFractionService>(OpenTablet, static police => police.OpenGovermentTablet());
        Add<GangService>(GangCapture, static gang => gang.RequestCapture());
        // Needs another player, so ShowWantedGive is handed to the handler for people as a
        // callback instead of being called here.
        Add<WantedService>(WantedGive, wanted => people.With(wanted.ShowWantedGive));
        Add<ArmyGuardService>(ArmySituationReport, static guard => guard.ShowReportView());
        Add<ArmyGuardService>(ArmyGuardDutyStart, static guard => guard.RequestGuardDuty());
        Add<ArmyGuardService>(ArmyGuardDutyLeave, static guard => guard.LeaveGuardDuty());
        // Cancelling and leaving send the same request.
        Add<ArmyGuardService>(ArmyGuardDutyCancel, static guard => guard.LeaveGuardDuty());
        // The service that was asked for is ignored in favour of the one from the constructor.
        // Without a player or the provider nothing is requested, though the ring has closed by
        // then.
        Add<ILocalPlayerProvider>(Help, _ => players.Player?.NetworkProviders.Get<INetworkCommonProvider>()?.RequestUnstuck());
    }
}
