/*
 * Lays out the page for opening cases and turns the player's clicks into events; it opens nothing
 * itself. Its owner fills it through SetCases, SetPrices and SetContent and hears CaseSelected and
 * OpenRequested. Prizes are grouped by rarity into lines of four, and the same pass fills a sheet
 * with the chances of each group and prize. The switch for fast spins is kept in the preferences
 * and sent along with each request to open.
 */
using System.Globalization;
using Korvane.Game.Core.Money;
using Korvane.Game.Meta.Donation;
using Korvane.Game.UI.Buttons;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.DonationShop.Case;
using Quillon.Interface;

namespace Korvane.Game.UI.DonationShop.Tabs;

/// <summary>At the left the cases and what opening one costs; at the right all that may lie in it, with the chances.</summary>
public sealed class CaseTabPageView : DonationTabPageView
{
    public const int MultipleSpinsCount = 5;

    private const string FastSpinPreference = "CaseFastSpin";
    private const float ChanceFloorPercent = 0.01f;
    private const float SideWidth = 300, PictureSize = 54, LotWidth = 166, LotGap = 12;
    private const int LotsInLine = 4;

    /// <summary>
    /// Enum.GetValues sorts by value, which sets the order of the groups both on the page and in
    /// the sheet.
    /// </summary>
    private static readonly ELotRarity[] Rarities = Enum.GetValues<ELotRarity>();

    private readonly Column _cases = new(gap: 8);
    private readonly Row _stockBlock;
    private readonly Label _stock = new() { Color = Palette.Good };
    private readonly Label _singlePrice = new() { Role = TextRole.Strong, Color = Palette.OnAccent }, _multiplePrice = new() { Role = TextRole.Strong };
    private readonly Button _openSingle, _openMultiple;
    private readonly SwitchToggle _fastSpin = new("_caseFastSpin");
    private readonly Column _lots = new(gap: 14);
    private readonly ScrollView _scroll;
    private readonly Column _dropRates = new(gap: 4);
    /// <summary>
    /// Assigned last in the constructor, after a button that opens it. That button's lambda reads
    /// the field only when clicked, so it finds the sheet by then.
    /// </summary>
    private readonly PageSheet _dropRatesWindow;

    public CaseTabPageView()
    {
        _openSingle = new Button("_caseOpen", () => Open(1), tone: Tone.Accent) { Height = 48 };
        _openSingle.Add(_singlePrice);
        _openMultiple = new Button("_caseOpenFive", () => Open(MultipleSpinsCount)) { Height = 44, ClicksOnce = true };
        _openMultiple.Add(_multiplePrice);
        _fastSpin.ValueChanged += isOn =>
        {
            // Written and saved at once, so the choice outlives the page; SetCases reads it back.
            Host.Preferences.Set(FastSpinPreference, isOn ? 1 : 0);
            Host.Preferences.Save();
        };
        Add(new Row(gap: 26, items: Align.Stretch)
        {
            new Column(gap: 12)
            {
                _cases,
                (_stockBlock = new Row(gap: 8) { Pieces.Icon(MaterialIconKind.TicketConfirmation, 18, Palette.Good), _stock }),
                new Spacer(),
                _fastSpin,
                _openSingle,
                _openMultiple,
                new Button("_caseDropRateDetails", () => _dropRatesWindow!.Visible = true, tone: Tone.Quiet),
            }.Sized(SideWidth),
            (_scroll = new ScrollView { FadeEdges = 24 }).Growing(),
        }.At(Place.Fill()));
        _scroll.Add(_lots);
        Add(_dropRatesWindow = new PageSheet(560,
            new Label("_caseDropRatesTitle", TextRole.Title), new Label("_caseDropRatesDescription") { Color = Palette.Dim, Wraps = true }, _dropRates,
            new Button("_caseClose", () => _dropRatesWindow!.Visible = false) { Shortcut = "escape" }));
    }

    /// <summary>How many, and whether without the show.</summary>
    public event Action<int, bool>? OpenRequested;

    /// <summary>With the number of the case.</summary>
    public event Action<uint>? CaseSelected;

    /// <summary>
    /// Locks only the two buttons that open cases; choosing another case stays possible.
    /// </summary>
    public void SetOpenInteractable(bool isInteractable) => _openSingle.Interactable = _openMultiple.Interactable = isInteractable;

    /// <summary>What costs nothing names no price.</summary>
    public void SetPrices(int single, int multiple)
    {
        (_singlePrice.Visible, _singlePrice.Text) = (single > 0, HardCurrencyFormatter.Format(single));
        (_multiplePrice.Visible, _multiplePrice.Text) = (multiple > 0, HardCurrencyFormatter.Format(multiple));
    }

    /// <summary>
    /// Rebuilds all cards on each call, so a changed choice needs a new call to move the highlight.
    /// The stock is that of the chosen case and is hidden at 0.
    /// </summary>
    public void SetCases(IEnumerable<CaseData> cases, CaseData chosen)
    {
        _cases.Object.DestroyChildren();
        foreach (var one in cases)
            _cases.Add(CaseCard(one, one.Id == chosen.Id));
        _stockBlock.Visible = chosen.StockCount > 0;
        _stock.SetKey("_caseStockCount", chosen.StockCount);
        _fastSpin.SetInstant(Host.Preferences.GetInt(FastSpinPreference) == 1);
    }

    public void SetContent(IReadOnlyList<CaseLotView> lots)
    {
        // The sheet would otherwise stay open while its chances change to those of another case.
        _dropRatesWindow.Visible = false;
        _lots.Object.DestroyChildren();
        _dropRates.Object.DestroyChildren();
        // Weights needn't add up to 1 or 100; each chance is a weight divided by this sum. A
        // weight of 5 in a total of 200 gives 2.50%.
        var total = lots.Sum(static lot => lot.Lot.Weight);
        var (line, inLine) = ((Row?)null, 0);
        foreach (var rarity in Rarities)
        {
            var members = lots.Where(lot => lot.Lot.Rarity == rarity).ToArray();
            if (members.Length == 0)
                continue;

            var (weight, color) = (members.Sum(static lot => lot.Lot.Weight), CaseItemElement.ColorOf(rarity));
            // Groups of 2, 1 and 3 prizes: the first two share a line (3 of 4), and the third
            // would make 6, so it starts a new one. A group is never split between lines; one of 6
            // gets a line to itself and wraps inside its grid.
            if (line is null || inLine + members.Length > LotsInLine) // small groups share a line
            {
                // The finished line is filled up before the variable moves on to the next. On the
                // first pass there is none, and nothing happens.
                FillUp(line, inLine);
                _lots.Add(line = new Row(gap: LotGap, items: Align.Start));
                inLine = 0;
            }

            inLine += members.Length;
            // A group of more than four still spans just one full line, so its share of the width
            // is capped too.
            var columns = Math.Min(members.Length, LotsInLine);
            line.Add(new Column(gap: 8)
            {
                new Row(gap: 10) { new Label($"_caseRarity{rarity}", TextRole.Strong) { Color = color }, Chance(weight / total) },
                new Grid(columns, gap: LotGap) { members.Select(static lot => new CaseItemElement(PictureSize).Setup(lot)) },
            }.Growing(ShareOf(columns)));
            // A group without weight keeps its prizes on the page but is left out of the sheet of
            // chances.
            if (weight <= 0)
                continue;

            _dropRates.Add(new Row { new Label($"_caseRarity{rarity}", TextRole.Strong) { Color = color, Grow = 1 }, Chance(weight / total) });
            foreach (var lot in members)
                _dropRates.Add(new Row(padding: new Edges(14, 0, 0, 0)) { new Label { Text = lot.Name, Color = Palette.Dim, MaxLines = 1, Grow = 1 }, Chance(lot.Lot.Weight / total) });
        }

        // The loop fills a line only when another follows, so the last one is left for here.
        FillUp(line, inLine);
    }

    /// <summary>Of a share between 0 and 1. What is nearly impossible isn't called impossible.</summary>
    public static string FormatChance(float share) => share * 100 < ChanceFloorPercent
        ? string.Create(CultureInfo.InvariantCulture, $"<{ChanceFloorPercent:0.00}%")
        : string.Create(CultureInfo.InvariantCulture, $"{share * 100:0.00}%");

    /// <summary>
    /// Leaving the page closes the sheet, so it isn't still open on return.
    /// </summary>
    protected override void OnClosed() => _dropRatesWindow.Visible = false;

    /// <summary>
    /// A share of 0.5 reads "50.00%"; one of 0.00005 is 0.005%, below the floor, and reads
    /// "&lt;0.01%".
    /// </summary>
    private static Label Chance(float share) => new() { Text = FormatChance(share), Role = TextRole.Number, Color = Palette.Dim };

    /// <summary>
    /// An empty panel takes the unused places, or the groups would stretch over them. With two
    /// prizes in a line, 344 for them, 12 for the gap and 344 for the panel make 700, the same as
    /// four prizes.
    /// </summary>
    private static void FillUp(Row? line, int lots)
    {
        if (lots < LotsInLine)
            line?.Add(new Panel().Growing(ShareOf(LotsInLine - lots)));
    }

    /// <summary>Of the width of a line, which is that of the window: so prizes of all lines stand below each other.</summary>
    private static float ShareOf(int lots) => lots * (LotWidth + LotGap) - LotGap;

    /// <summary>
    /// The switch is read at the moment of the click, so a change made just before counts.
    /// </summary>
    private void Open(int count) => OpenRequested?.Invoke(count, _fastSpin.IsOn);

    /// <summary>
    /// The card only reports its case's number; the highlight comes when the owner calls SetCases
    /// again.
    /// </summary>
    private Button CaseCard(CaseData data, bool isChosen)
    {
        var card = new Button(onClick: () => CaseSelected?.Invoke(data.Id)) { Look = isChosen ? DonationLooks.ChosenCard : DonationLooks.Card }.Named($"Case{data.Id}");
        card.Add(new Row(gap: 12, padding: 8)
        {
            Pieces.Badge(data.IconIndex == 0 ? MaterialIconKind.PackageVariantClosed : MaterialIconKind.TreasureChest, Palette.Rarity[data.IconIndex == 0 ? 1 : 3], 52),
            new Column(gap: 3) { new Label(data.NameKey ?? "", TextRole.Strong), new Label(data.DescriptionKey ?? "", TextRole.Caption) { Wraps = true } }.Growing(),
        }.Growing());
        return card;
    }
}
