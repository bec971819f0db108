/*
 * Builds the shop window and decides which of its pages is seen. Tab buttons, the main page's
 * links and outside callers all go through ShowTab, which slides, or ShowTabInstant, which
 * doesn't. Both end in SelectTab, which records the tab, marks its button and tells listeners.
 * Presenters fetch single pages with GetPage and subscribe to their events.
 */
using Korvane.Game.UI.Design;
using Korvane.Game.UI.DonationShop.Tabs;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.DonationShop;

/// <summary>The KV shop: tabs, one page below them, and how much KV there is.</summary>
public sealed class DonationView : BaseView
{
    private const float WindowWidth = 1120, PageHeight = 486;

    private readonly PriceTag _balance = new();
    private readonly ToggleGroup _group = new();
    /// <summary>
    /// Keeps the order of the AddTab calls, which is the order of the buttons on screen.
    /// </summary>
    private readonly OrderedDictionary<EDonationTab, (Tab Button, DonationTabPageView Page)> _tabs = [];

    public DonationView()
    {
        FreesCursor = true;
        var main = new MainTabPageView();
        main.Chosen += ShowTab;
        AddTab(EDonationTab.Main, "_donationMain", main);
        AddTab(EDonationTab.Case, "_donationCases", new CaseTabPageView());
        AddTab(EDonationTab.Services, "_donationServices", new ServicesTabPageView());
        AddTab(EDonationTab.CurrencyPacks, "_donationPacks", new CurrencyPacksTabPageView());
        AddTab(EDonationTab.Premium, "_donationPremium", new PremiumTabPageView());
        Content = new Window("_donationTitle", () => CloseRequested?.Invoke(), beside: _balance)
        {
            new Row(gap: 30) { _tabs.Values.Select(static tab => tab.Button) },
            new Clip { _tabs.Values.Select(static tab => tab.Page) }.Sized(height: PageHeight),
        }.Sized(WindowWidth);
        Add(Content);
    }

    public event Action? CloseRequested;
    public event Action<EDonationTab>? TabSelected;

    public EDonationTab CurrentTab { get; private set; }

    /// <summary>
    /// Each activation starts again at the main page, whatever was open before.
    /// </summary>
    public override void Activate()
    {
        base.Activate();
        ShowTabInstant(EDonationTab.Main);
    }

    public T GetPage<T>() where T : DonationTabPageView => _tabs.Values.Select(static tab => tab.Page).OfType<T>().First();

    public void SetHardCurrency(long amount) => _balance.Show(amount, PriceKind.Kv);

    /// <summary>The pages slide.</summary>
    public void ShowTab(EDonationTab tab)
    {
        // Sliding a page out and in at once would make its own two tweens collide.
        if (tab == CurrentTab)
            return;

        // The enum's values give the side: from Main (0) to Services (4) is 1, so the new page
        // comes from the right; going back is -1.
        var direction = tab > CurrentTab ? 1 : -1;
        _tabs[CurrentTab].Page.PlayHide(direction);
        _tabs[tab].Page.PlayShow(direction);
        SelectTab(tab);
    }

    /// <summary>
    /// Has no check for the current tab: CurrentTab is Main from the start, yet no page is visible
    /// until Show has run.
    /// </summary>
    public void ShowTabInstant(EDonationTab tab)
    {
        foreach (var (other, (_, page)) in _tabs)
        {
            if (other != tab)
                page.Hide();
        }

        _tabs[tab].Page.Show();
        SelectTab(tab);
    }

    private void SelectTab(EDonationTab tab)
    {
        CurrentTab = tab;
        // Set silently, so that marking a button doesn't count as a press and lead back into
        // ShowTab.
        foreach (var (other, (button, _)) in _tabs)
            button.SetSilently(other == tab);
        TabSelected?.Invoke(tab);
    }

    private void AddTab(EDonationTab tab, string key, DonationTabPageView page) =>
        _tabs.Add(tab, (new Tab(key, _group, () => ShowTab(tab), tab == EDonationTab.Main).Named($"Tab{tab}"), page));
}
