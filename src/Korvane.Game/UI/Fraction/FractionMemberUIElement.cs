/*
 * Shows one faction member as a row of a fixed height, which the faction list fills through
 * Initialize. A row holds no selection of its own: its owner says whether it is selected, and a
 * click only hands the row's current Data to the callback given to the constructor.
 */
using System.Globalization;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Fraction;

/// <summary>One member: who, which rank and level, and when they were last here.</summary>
public sealed class FractionMemberUIElement : Button
{
    public const float RowHeight = 58;

    private static readonly ButtonLook Plain = new KorvaneTheme().For(Tone.Quiet);
    /// <summary>
    /// A selected row looks at rest the way other rows look under the pointer.
    /// </summary>
    private static readonly ButtonLook Chosen = Plain with { Normal = Plain.Hover };

    private readonly Portrait _portrait = new();
    private readonly Label _name = new() { Role = TextRole.Strong, MaxLines = 1 }, _rank = new() { Role = TextRole.Caption, MaxLines = 1 };
    private readonly Label _level = new() { Role = TextRole.Caption, Width = 90 }, _seen = new() { Role = TextRole.Caption, Width = 130, TextAlign = 1 };
    private readonly Panel _mark = new Panel().Sized(9, 9);

    public FractionMemberUIElement(Action<FractionMemberData> selected) : base(tone: Tone.Quiet)
    {
        Height = RowHeight;
        Add(_mark);
        Add(_portrait);
        Add(new Column(gap: 1) { _name, _rank }.Growing());
        Add(_level);
        Add(_seen);
        // Data is read when the click comes, so a row that was initialized again reports the
        // member it shows now.
        Clicked += () => selected(Data);
    }

    public FractionMemberData Data { get; private set; }

    /// <summary>
    /// Sets each changing part of the row, so nothing of a member shown earlier is left behind.
    /// </summary>
    public void Initialize(FractionMemberData data, bool isSelected)
    {
        (Data, Subject) = (data, data.PlayerId);
        _portrait.Show(data.PlayerName ?? "");
        _name.Text = data.PlayerName ?? "";
        _rank.Text = string.Create(CultureInfo.InvariantCulture, $"{Host.Texts.Get(data.RankNameKey ?? "")} ({data.Rank})");
        _level.SetKey("_factionLevel", data.PlayerLevel.ToString(CultureInfo.InvariantCulture));
        _mark.Surface = Surfaces.Round(data.IsOnline ? Palette.Good : Palette.Faint);
        // The player's own row says so even while online. For others who are offline, LastSeen is
        // read as UTC unless it names an offset, then shown in local time, and a text that is no
        // date leaves the label empty.
        if (data.IsPlayerSelf || data.IsOnline)
            _seen.SetKey(data.IsPlayerSelf ? "_factionSelf" : "_factionOnline");
        else
            _seen.Text = DateTime.TryParse(data.LastSeen, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var seen) ? seen.ToLocalTime().ToString("g", Host.Texts.Culture) : "";
        ChangeSelected(isSelected);
    }

    public void ChangeSelected(bool isSelected) => (Look, _name.Color) = (isSelected ? Chosen : Plain, isSelected ? Palette.Accent : Palette.Ink);
}
