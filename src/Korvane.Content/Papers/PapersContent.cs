/*
 * Supplies the game with what the papers feature needs: its wordings, two screens, a tuning object
 * and four gallery pictures. The pictures are built from fixed data, three of them through one
 * helper that differs only in the page it opens.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Texts;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.Documents;
using Korvane.Game.UI.Docs;
using Korvane.Game.UI.ViewService;
using Quillon.Interface;

namespace Korvane.Content.Papers;

/// <summary>Passports, licences and officers' cards.</summary>
public sealed class PapersContent : FeatureContent
{
    /// <summary>
    /// The three document pictures share this one holder, so a change made here for one page shows
    /// on the others too.
    /// </summary>
    private static readonly ProfileViewData Somebody = new()
    {
        Id = 1204, Name = "Wilhelmina Thistlewood", Sex = "Female", Birthday = "17.04.1991", Workplace = "Lorry driver", FamilyStatus = "Single",
        Citizenship = "Korvane", IsWanted = true, Licenses = [ELicense.DriverB, ELicense.DriverD, ELicense.Gun, ELicense.ArmyTicket, ELicense.Fishing],
    };

    public override IEnumerable<GameText> Texts => PapersTexts.All;

    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<DocsViewProvider, DocsView>(EViewSortingOrder.Center, Window),
        Screen<OfficerIdViewProvider, OfficerIdView>(EViewSortingOrder.Center, Window),
    ];

    /// <summary>
    /// Makes a new config at each read, so a value changed on one copy doesn't reach the next
    /// reader.
    /// </summary>
    public override IEnumerable<object> Tuning => [new DocumentsServiceConfig()];

    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("docs", static () => Docs(EDocsType.Profile)),
        ("docs-licences", static () => Docs(EDocsType.Licenses)),
        ("docs-army", static () => Docs(EDocsType.ArmyTicket)),
        ("docs-card", static () =>
        {
            var view = new OfficerIdView();
            view.Initialize(new(2, "Petra Ash", "_rank2_3"));
            return view;
        }),
    ];

    private static DocsView Docs(EDocsType page)
    {
        // The holder is set before the page is opened, so that the page has somebody to show.
        var view = new DocsView();
        view.SetInfo(Somebody);
        view.OpenSubView(page);
        return view;
    }
}
