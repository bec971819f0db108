/*
 * Registers the faction texts and two centred screens, and fills both with sample data for the
 * gallery. The gallery entries are functions, so a view is built when its function is called, not
 * when the list is read.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Texts;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.UI.Fraction;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Content.Fraction;

/// <summary>Membership: joining, ranks, shifts and the panel of members.</summary>
public sealed class FractionContent : FeatureContent
{
    private static readonly string[] Somebody = ["Ada Alder", "Bruno Cole", "Wilhelmina Thistlewood", "Dario Miller", "Edith Pebble", "Filip Gray", "Greta Rudder", "Hugo West"];

    public override IEnumerable<GameText> Texts => FactionTexts.All;

    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<FractionViewProvider, FractionView>(EViewSortingOrder.Center, Window),
        Screen<AlternativeFractionClothesViewProvider, AlternativeClothesView>(EViewSortingOrder.Center, Window),
    ];

    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("faction", static () =>
        {
            var view = new FractionView();
            view.SetSpawnVehicleAvailable(true);
            // Integer division gives two members to each rank: the eight names get 7, 7, 6, 6, 5,
            // 5, 4 and 4. The rank key has the form that FactionTable.RanksOf writes, here for
            // faction code 2.
            view.FillMembers([.. Somebody.Select(static (name, i) => new FractionMemberData(
                (uint)i + 1, name, i % 3 == 0, 7 - i / 2, $"_rank2_{7 - i / 2}", 12 - i, i == 3, "2026-03-05T18:20:00"))], false, 3, 40);
            view.SetInventoryState(EFractionInventoryState.Open);
            return view;
        }),
        ("shift", static () =>
        {
            var view = new AlternativeClothesView();
            // Throws if FactionTable has no Police row, because the ! checks nothing at run time.
            view.Initialize(FactionTable.Find(EFraction.Police)!.Config.AlternativeClothes);
            return view;
        }),
    ];
}
