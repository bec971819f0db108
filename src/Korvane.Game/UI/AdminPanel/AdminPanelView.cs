/*
 * Builds the staff window from one table of tabs, each with its page and button, and lays the
 * popups over it. A click on a tab only raises TabClicked; the listener decides and calls ShowTab,
 * which closes the popups, hides the other pages and shows the one wanted. Popups report opening
 * and closing through Turned, and LetKeysIn then takes the keyboard from the window or gives it
 * back.
 */
using Korvane.Game.UI.AdminPanel.Tabs;
using Korvane.Game.UI.Buttons;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel;

/// <summary>The window of the staff: tabs at the left, the page of one of them at the right, questions above it.</summary>
public sealed class AdminPanelView : BaseView
{
    private const float PanelWidth = 1120, PanelHeight = 620, TabWidth = 150;

    private readonly AdminTabEntry[] _tabs;

    public AdminPanelView()
    {
        // The order here is the order of the buttons. A new tab needs just an entry, since the
        // loop below wires up its button and page.
        _tabs =
        [
            new(EAdminTab.Console, MaterialIconKind.Console, new AdminConsolePageView()),
            new(EAdminTab.Chat, MaterialIconKind.Forum, new AdminChatPageView()),
            new(EAdminTab.Player, MaterialIconKind.AccountSearch, new AdminPlayerPageView()),
            new(EAdminTab.Report, MaterialIconKind.Flag, new AdminReportsPageView()),
            new(EAdminTab.Teleport, MaterialIconKind.MapMarker, new AdminTeleportPageView()),
            new(EAdminTab.Vehicle, MaterialIconKind.Car, new AdminVehiclePageView()),
            new(EAdminTab.Logs, MaterialIconKind.FormatListBulleted, new AdminLogsPageView()),
            new(EAdminTab.Test, MaterialIconKind.Crosshairs, new AdminTestPageView()),
            new(EAdminTab.Code, MaterialIconKind.Wrench, new AdminCodePageView()),
        ];
        FreesCursor = true;

        var (tabs, pages) = (new Column(gap: 6).Sized(TabWidth), new Panel().Growing());
        foreach (var (tab, _, page, button) in _tabs)
        {
            tabs.Add(button);
            pages.Add(page);
            button.Click += _ => TabClicked?.Invoke(tab);
            // Clicking the tab again puts the cursor back into the page's input, if it has one.
            button.ClickedAgain += _ => page.TakeKeys();
        }

        Content = new Window("_adminPanelTitle", () => CloseRequested?.Invoke())
        {
            new Row(gap: 20, items: Align.Stretch) { tabs, pages }.Growing(),
        }.Sized(PanelWidth, PanelHeight);
        Add(Content);
        foreach (var popup in Popups)
        {
            // Added beside Content and not into it, so a popup stays usable while LetKeysIn
            // disables Content.
            Add(popup);
            popup.Turned += LetKeysIn;
        }
    }

    public event Action? CloseRequested;
    public event Action<EAdminTab>? TabClicked;

    public AdminPenaltyPopupView PenaltyPopup { get; } = new();
    public AdminPenaltyHistoryView PenaltyHistoryPopup { get; } = new();
    public AdminGiveItemPopupView GiveItemPopup { get; } = new();
    public AdminSelectorPopupView SelectorPopup { get; } = new();

    /// <summary>
    /// A new popup has to be listed here, or it is neither added to the view nor closed with the
    /// others, and the window goes on hearing keys beneath it.
    /// </summary>
    private AdminPopup[] Popups => [PenaltyPopup, PenaltyHistoryPopup, GiveItemPopup, SelectorPopup];

    /// <summary>Without a tab, none is shown.</summary>
    public void ShowTab(EAdminTab? shown)
    {
        // Comes first, because closing an open popup gives the keyboard to the page that is still
        // shown. The new page then takes it over at the end.
        CloseOverlays();
        foreach (var (tab, _, page, button) in _tabs)
        {
            button.IsActive = tab == shown;
            if (tab != shown)
                page.Hide();
        }

        if (shown is { } one)
            GetPage(one)?.Show(); // last, since it takes the keyboard
    }

    public void CloseOverlays()
    {
        // A popup that is hidden already raises no Turned, so this can be called at any time.
        foreach (var popup in Popups)
            popup.Close();
    }

    /// <summary>
    /// Hides or shows the button only; a page that is open stays open. A tab without an entry is
    /// ignored.
    /// </summary>
    public void SetTabAvailable(EAdminTab tab, bool isAvailable) =>
        Array.Find(_tabs, entry => entry.Tab == tab)?.Button.Visible = isAvailable;

    public bool HasPage(EAdminTab tab) => GetPage(tab) is not null;

    public AdminTabPageView? GetPage(EAdminTab tab) => Array.Find(_tabs, entry => entry.Tab == tab)?.Page;

    /// <summary>
    /// Throws if no tab has a page of this type, whereas the lookup by tab returns null.
    /// </summary>
    public T GetPage<T>() where T : AdminTabPageView => _tabs.Select(static entry => entry.Page).OfType<T>().First();

    /// <summary>What lies below a question hears no key.</summary>
    private void LetKeysIn(bool isAsked)
    {
        // Runs before the focus is set, so the page is usable again when it takes the keyboard.
        // With no page shown, nothing is focused.
        Content!.Interactable = !isAsked;
        if (isAsked)
            Interface.SetFocus(null);
        else
            Array.Find(_tabs, static entry => entry.Page.IsShown)?.Page.TakeKeys();
    }

    private sealed record AdminTabEntry(EAdminTab Tab, MaterialIconKind Icon, AdminTabPageView Page, SwitchTabButton Button)
    {
        /// <summary>
        /// The text key contains the name of the enum member, such as "_adminPanelTabChat", so
        /// renaming a member also changes the key that is looked up.
        /// </summary>
        public AdminTabEntry(EAdminTab tab, MaterialIconKind icon, AdminTabPageView page)
            : this(tab, icon, page, new SwitchTabButton($"_adminPanelTab{tab}", icon))
        {
        }
    }
}
