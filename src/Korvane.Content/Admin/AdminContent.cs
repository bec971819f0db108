/*
 * Hands the staff panel and the nametags to the game as one feature: their texts, two screens,
 * their tuning and a set of example pictures. Each picture is a name with a builder, which goes
 * through Show: that makes a new panel, opens one tab and lets the builder's own step fill it with
 * invented data. The commands come from StaffTable both for the tuning and for the player page, so
 * a picture offers the same buttons as the game.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Texts;
using Korvane.Game.Core.AdminNametags;
using Korvane.Game.Meta.AdminPanel;
using Korvane.Game.UI.AdminPanel;
using Korvane.Game.UI.AdminPanel.Tabs;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon;
using Quillon.Interface;

namespace Korvane.Content.Admin;

/// <summary>The panel of those who look after the city, and the tags that they read over people and vehicles.</summary>
public sealed class AdminContent : FeatureContent
{
    public override IEnumerable<GameText> Texts => StaffTexts.All;

    /// <summary>
    /// The panel takes a copy of the Window settings with caching turned on, so the change touches
    /// no other screen that uses Window. The tags lie in a lower sorting order than the panel.
    /// </summary>
    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<AdminPanelViewProvider, AdminPanelView>(EViewSortingOrder.Center, Window with { IsAlwaysCached = true }),
        Screen<AdminNametagsViewProvider, AdminNametagsView>(EViewSortingOrder.LowerBackground),
    ];

    /// <summary>
    /// The presenter gets the very list that StaffTable builds, so a command added there needs no
    /// second entry here. The tags run on their defaults.
    /// </summary>
    public override IEnumerable<object> Tuning =>
        [new AdminPlayerPresenterConfig { CommandTable = new() { Commands = StaffTable.Commands } }, new AdminNametagsConfig()];

    /// <summary>
    /// Nothing is built until a Build function is called, and each call starts from a new panel, so
    /// one picture can't leave its data in another.
    /// </summary>
    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("staff", static () => Show(EAdminTab.Console, static view =>
            view.GetPage<AdminConsolePageView>().ShowTips([new("goto", "17", "Go to"), new("gethere", "17", "Bring here")]))),
        ("staff-player", static () => Show(EAdminTab.Player, static view =>
        {
            var page = view.GetPage<AdminPlayerPageView>();
            // Console commands have no button, so they are left out: "goto" passes because its
            // group is Teleport, "fly" doesn't.
            page.SetActions(StaffTable.Commands.Where(static command => command.Group != EAdminCommandGroup.Console));
            page.ShowProfile("Marco Bell",
            [
                ("_adminFactId", "#12"), ("_adminFactNumber", "17"), ("_adminFactLevel", "4"), ("_adminFactCash", "$1,480"), ("_adminFactBank", "$22,000"),
                ("_adminFactFraction", "City Medics (1)"), ("_adminFactWarns", "1"), ("_adminFactLastLogin", "05.03.2026 10:07"),
            ]);
            // The picture loader answers at once with two nulls, so this page is complete without
            // waiting for any asset.
            page.SetVehicles([new(4711, 9, true, 101, "Saffron", Color.FromHex("E8A13A"))], static _ => Task.FromResult<(Picture?, Picture?)>(default));
        })),
        ("staff-penalty", static () => Show(EAdminTab.Player, static view => view.PenaltyPopup.Open(hasTime: true))),
        ("staff-reports", static () => Show(EAdminTab.Report, static view =>
        {
            view.GetPage<AdminReportsPageView>().SetUnprocessed([new(7, "Nina Ash", "Somebody has parked a lorry in my kitchen.", "19:42"), new(8, "Marco Bell", "The tram never comes", "19:55")]);
            view.GetPage<AdminReportsPageView>().SetAnswered([new(5, "Otto Reed", "My hat is gone", "18:03")]);
        })),
        ("staff-report", static () => Show(EAdminTab.Report, static view =>
        {
            var page = view.GetPage<AdminReportsPageView>();
            page.ShowDetail();
            page.ReportView.SetDetail(new("7", "#12", "Nina Ash", "19:42", "Ada Lark", "Somebody has parked a lorry in my kitchen."));
            page.ReportView.SetMessages([new("Ada Lark", "19:44", "On my way. Is the kettle all right?"), new("Nina Ash", "19:45", "It is, thank you")]);
            page.ReportView.SetAssignment(isFree: false, isMine: true);
        })),
        ("staff-logs", static () => Show(EAdminTab.Logs, static view =>
        {
            view.GetPage<AdminLogsPageView>().SetAdmin([new("27.12 19:42", "PRISON", "Ada Lark", "30 Parked a lorry in a kitchen, twice, and said that the kettle was in the way", "Marco Bell")]);
            view.GetPage<AdminLogsPageView>().SetGeneral([new("27.12 19:40", "REPORT", "Nina Ash [12] reported ad 4 of 17")]);
        })),
        ("staff-places", static () => Show(EAdminTab.Teleport, static view =>
        {
            view.GetPage<AdminTeleportPageView>().SetCategories(["Factions", "Jobs", "Businesses", "Other"]);
            view.GetPage<AdminTeleportPageView>().SetPoints(["City Hospital", "Watch House", "Channel Gull", "Gannet Gate"]);
        })),
        ("staff-vehicles", static () => Show(EAdminTab.Vehicle, static view =>
        {
            view.GetPage<AdminVehiclePageView>().SetAvailabilityOptions(["For me"]);
            view.GetPage<AdminVehiclePageView>().SetVehicles([new(412, "#412", "101", "Saffron", "Ada Lark", "19:42")]);
        })),
    ];

    /// <summary>
    /// The tab is opened before the filling, so that whatever a step opens, such as the penalty
    /// popup, comes after the page beneath it.
    /// </summary>
    private static Canvas Show(EAdminTab tab, Action<AdminPanelView> fill) => HudScreens.Show(HudScreens.Fill(new AdminPanelView(), view =>
    {
        view.ShowTab(tab);
        fill(view);
    }));
}
