/*
 * Supplies the police feature: texts, gear, eight screens, service settings and a gallery sample
 * for each screen. Texts, items and articles live in LawTexts, PoliceGear and LawBook, and this
 * class only passes them on. LawBook.Sections feeds both the wanted service and the gallery's
 * wanted sample, so a changed article shows up in both. The class keeps no state, and its
 * properties build their lists anew on each read.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.Texts;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;
using Korvane.Game.Meta.Fraction.Mechanics.Wanted;
using Korvane.Game.Meta.Fraction.Police;
using Korvane.Game.Meta.Fraction.Police.GovermentTablet;
using Korvane.Game.Meta.Licenses;
using Korvane.Game.UI.Fraction.Police;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService.Providers;
using Korvane.Game.UI.Wanted;
using Quillon.Interface;
using static Korvane.Game.UI.ViewService.EViewSortingOrder;

namespace Korvane.Content.Fraction.Police;

/// <summary>What officers do, and what is done to those they catch.</summary>
public sealed class PoliceContent : FeatureContent
{
    public override IEnumerable<GameText> Texts => LawTexts.All;

    public override IEnumerable<Item> Items => PoliceGear.All;

    /// <summary>
    /// Each entry pairs a provider with the view it serves. Forms are the ones placed at
    /// UpperCenter, windows the ones at Center.
    /// </summary>
    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<TicketViewProvider, TicketView>(Center, Window), Screen<TicketPaymentViewProvider, TicketPaymentView>(UpperCenter, Form),
        Screen<SearchForIllegalProvider, SearchForIllegalView>(Center, Window), Screen<RemoveLicenseViewProvider, RemoveLicenseView>(Center, Window),
        Screen<GovermentTabletViewProvider, GovermentTabletView>(UpperCenter, Form), Screen<ArrestViewProvider, ArrestView>(Center, Window),
        Screen<WantedGiveViewProvider, WantedGiveView>(Center, Window), Screen<ClearWantedViewProvider, ClearWantedView>(Center, Window),
    ];

    /// <summary>
    /// The police service and the wanted service each have their own notice for somebody already
    /// arrested. Both use _policeArrested, so the player reads the same words whichever service
    /// refuses.
    /// </summary>
    public override IEnumerable<object> Tuning =>
    [
        new PoliceFractionServiceConfig
        {
            YouAreTooFarAwayNotify = NotificationConfig.Warning("_tooFarAway"), YouHandcuffedNotify = NotificationConfig.Warning("_inHandcuffs"),
            CitizenAlreadyArrested = NotificationConfig.Warning("_policeArrested"), ActionNotAvailable = NotificationConfig.Warning("_notAllowed"),
            TargetRefusedToPayTicketNotification = NotificationConfig.Warning("_ticketRefused"),
        },
        new LicensesConfig(), new ConvoyReleasePositionServiceConfig(),
        new WantedServiceConfig { Sections = LawBook.Sections, CitizenAlreadyArrested = NotificationConfig.Warning("_policeArrested") },
    ];

    /// <summary>
    /// Views are returned directly, so each has to convert to Canvas. Some samples pass finished
    /// strings, such as the fine "1,500" and the distance "1.2 km", which means that the views get
    /// them already formatted; others pass text keys, such as _tabletCall2 and _wantedClearAsk.
    /// </summary>
    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("ticket", static () => Fill(new TicketView(), static view => view.Initialize("Omar Vale [17]"))),
        ("ticket-pay", static () => Fill(new TicketPaymentView(), static view => view.Initialize(new("Petra Ash [4]", "1,500", "Parked on an orange tree, with the oranges")))),
        ("search", static () => Fill(new SearchForIllegalView(), static view => view.SetData(new([new("Untaxed coffee", 3), new("Blue cheese", 1)], ["Sparrow"])))),
        ("licences", static () => Fill(new RemoveLicenseView(), static view => view.Initialize(["Driving licence, category B", "Weapons"]))),
        ("tablet", static () => Fill(new GovermentTabletView(), static view => view.SetInfo(new TabletInfo(
        [
            new(1, "19:42", "Clara Bell", "1", "240 m", "_tabletCall2", ECallStatus.Confirmed, true),
            new(2, "19:40", "Wilhelmina Thistlewood", "0", "1.2 km", "_tabletCall1", ECallStatus.Opened, false),
            new(3, "19:31", "Petra Ash", "2", "80 m", "_tabletSpecial", ECallStatus.Opened, false),
        ]), "_faction2"))),
        ("arrest", static () => Fill(new ArrestView(), static view => view.Initialize("Dario Miller", 6))),
        ("wanted", static () => Fill(new WantedGiveView(), static view => view.Initialize([new(17, "Omar Vale [17]"), new(18, "Stranger [18]")], LawBook.Sections.Categories))),
        ("wanted-clear", static () => Fill(new ClearWantedView(), static view => view.Initialize("_wantedClearAsk", "Omar Vale"))),
    ];

    /// <summary>
    /// Lets a sample create, fill and return its view in one expression. Being generic, it hands
    /// the callback the concrete type, whose own Initialize or SetData would be out of reach
    /// through Canvas.
    /// </summary>
    private static T Fill<T>(T view, Action<T> fill)
    {
        fill(view);
        return view;
    }
}
