/*
 * Shows four pages in one window, stacked in the same panel, with a tab for each. A click on a tab
 * or on the cross only raises an event; the page changes when the listener calls OpenSubView. The
 * constructor picks no page, so a caller fills the view with SetInfo and opens one.
 */
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.Documents;
using Korvane.Game.UI.Buttons;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Docs;

/// <summary>Somebody's papers, with a tab for each kind.</summary>
public sealed class DocsView : BaseView
{
    private const float WindowWidth = 660, PageHeight = 312;

    private readonly Dictionary<EDocsType, BaseDocView> _views = new()
    {
        [EDocsType.Profile] = new ProfileView(),
        [EDocsType.Licenses] = new LicenseView(),
        [EDocsType.Medicine] = new ArmyTicketView(MaterialIconKind.MedicalBag, "_docsMedicine", "_docsTreated"),
        [EDocsType.ArmyTicket] = new ArmyTicketView(MaterialIconKind.ShieldStar, "_docsArmyTicket", "_docsServed"),
    };

    /// <summary>
    /// Needs the same keys as _views: the constructor looks up a page for each button, and
    /// OpenSubView a button for each page. A kind that is in one alone throws KeyNotFoundException.
    /// </summary>
    private readonly Dictionary<EDocsType, SwitchTabButton> _buttons = new()
    {
        [EDocsType.Profile] = new("_docsProfile", MaterialIconKind.Passport),
        [EDocsType.Licenses] = new("_docsLicences", MaterialIconKind.CardAccountDetails),
        [EDocsType.Medicine] = new("_docsMedicine", MaterialIconKind.MedicalBag),
        [EDocsType.ArmyTicket] = new("_docsArmyTicket", MaterialIconKind.ShieldStar),
    };

    private EDocsType _current;

    public DocsView()
    {
        FreesCursor = true;
        var tabs = new Row(gap: 8);
        var pages = new Panel().Sized(height: PageHeight);
        foreach (var (type, button) in _buttons)
        {
            button.Click += _ => SwitchTabButtonClicked?.Invoke(type);
            tabs.Add(button);
            pages.Add(_views[type]);
        }

        Content = new Window("_docsTitle", () => CloseButtonClicked?.Invoke()) { tabs, pages }.Sized(WindowWidth);
        Add(Content);
    }

    public event Action? CloseButtonClicked;
    public event Action<EDocsType>? SwitchTabButtonClicked;

    public void SetInfo(ProfileViewData data)
    {
        foreach (var page in _views.Values)
            page.SetInfo(data);
        // Set on every call, so the tab comes back when the next holder has served.
        _buttons[EDocsType.ArmyTicket].Visible = data.Licenses.Contains(ELicense.ArmyTicket);
    }

    public void ShowDefaultSubView() => OpenSubView(EDocsType.Profile);

    public void OpenSubView(EDocsType type)
    {
        // A kind without a page leaves the open one as it is, where going on would hide them all.
        if (!_views.ContainsKey(type))
            return;

        _current = type;
        foreach (var (kind, page) in _views)
            (page.Visible, _buttons[kind].IsActive) = (kind == _current, kind == _current);
    }
}
