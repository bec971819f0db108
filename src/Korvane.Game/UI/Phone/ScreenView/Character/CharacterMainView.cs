/*
 * Shows the character's first page and the rows that open property, achievements and gifts. Its
 * values arrive in two ways: name, experience, money and phone are pushed in through the Set
 * methods, while Show reads the counts on the rows from Info. A row publishes ShowView, which
 * CharacterView answers by switching pages. The plus button beside the money raises MoneyClicked
 * and leaves the rest to its subscriber.
 */
using System.Globalization;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Phone.States;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView.Character;

/// <summary>Name, level, money and number, and what leads to the other pages.</summary>
public sealed class CharacterMainView : CharacterSubView
{
    private readonly Portrait _portrait = new(size: 84);
    private readonly Label _playerName = new() { Role = TextRole.Title, Size = 20, MaxLines = 1, TextAlign = 0.5f };
    private readonly Label _level = new() { Role = TextRole.Strong };
    private readonly Label _starsValue = new() { Role = TextRole.Number, Size = 12, Color = Palette.Dim };
    private readonly ProgressBar _experience = new();
    private readonly FactRow _money = new("_phoneBankBalance"), _dpMoney = new("_phoneKv"), _phoneNumber = new("_phoneYourNumber"), _phoneBalance = new("_phoneSimBalance");
    private readonly PhoneRow _achievements, _property, _gifts;
    /// <summary>
    /// The whole card with level, stars and bar, so hiding it in SetExperience takes the level away
    /// too.
    /// </summary>
    private readonly Widget _progress;
    private readonly Button _moneyButton;

    public CharacterMainView() : base(ECharacterSubView.MainView, "_phoneApp10")
    {
        // The handler looks up MoneyClicked at the click, so it may be subscribed to after the
        // page is built.
        _moneyButton = PhoneLooks.Round(MaterialIconKind.Plus, Palette.Good, () => MoneyClicked?.Invoke(), size: 26, isAside: true).Named("CharacterMoney");
        _money.Add(_moneyButton);
        Add(new Column(gap: 12)
        {
            _portrait.Aligned(Align.Center),
            _playerName,
            new Column(gap: 7, padding: new Edges(16, 12))
            {
                new Row { _level.Growing(), _starsValue }, _experience,
            }.Painted(PhoneLooks.Card).Into(out _progress),
            new Column(gap: 7, padding: new Edges(16, 12)) { _money, _dpMoney, _phoneNumber, _phoneBalance }.Painted(PhoneLooks.Card),
            new Column
            {
                Navigation(ECharacterSubView.Property, MaterialIconKind.HomeCity, Palette.Good).Into(out _property),
                Navigation(ECharacterSubView.Achievements, MaterialIconKind.Trophy, Palette.Accent).Into(out _achievements),
                Navigation(ECharacterSubView.Gifts, MaterialIconKind.Gift, Palette.Phone).Into(out _gifts),
            },
        }.At(Place.Fill(new Edges(14, 92, 14, 12))));
    }

    public event Action? MoneyClicked;

    public void SetName(string name)
    {
        _playerName.Text = name;
        _portrait.Show(name);
    }

    /// <summary>
    /// With 30 of 120 the text is "30/120" and the bar stands at 0.25.
    /// </summary>
    public void SetExperience(ExperienceData data)
    {
        _level.SetKey("_phoneLevel", data.Level);
        _starsValue.Text = string.Create(CultureInfo.InvariantCulture, $"{data.Experience}/{data.MaxExperience}");
        _progress.Visible = data.MaxExperience > 0; // else nobody counts it
        // Math.Max keeps the divisor at 1 or more: with a maximum of 0 the card is hidden, but the
        // division still runs.
        _experience.Value = (float)data.Experience / Math.Max(data.MaxExperience, 1);
    }

    /// <summary>Hidden in a city without a KV shop.</summary>
    public void ShowTopUp(bool isThere) => _moneyButton.Visible = isThere;

    public void SetMoney(ulong bank) => _money.Value = MoneyFormatter.Format(bank);
    public void SetHardCurrency(long amount) => _dpMoney.Value = HardCurrencyFormatter.Format(amount);

    /// <summary>
    /// The number is written as plain digits, without grouping and whatever the culture, while the
    /// balance is formatted as money.
    /// </summary>
    public void SetPhone(uint number, ulong balance) =>
        (_phoneNumber.Value, _phoneBalance.Value) = (number.ToString(CultureInfo.InvariantCulture), MoneyFormatter.Format(balance));

    /// <summary>
    /// Runs at each return to this page, so the counts follow what was done on the others, such as
    /// a gift taken. It needs Info, which Initialize sets.
    /// </summary>
    public override void Show()
    {
        base.Show();
        _property.ShowName("_phoneProperty", Info.Properties.GetTotalCount().ToString(CultureInfo.InvariantCulture));
        (_achievements.Visible, _gifts.Visible) = (Info.Achievements is not null, Info.Gifts is not null);
        // A missing service has already hidden its row above, so its text is left alone. With 2 of
        // 20 unlocked the row reads "2/20".
        if (Info.Achievements is { } achievements)
            _achievements.ShowName("_phoneAchievements", $"{achievements.GetCurrentAchievements().Count(static achievement => achievement.IsUnlocked)}/{achievements.TotalCount}");
        if (Info.Gifts is { } gifts)
            _gifts.ShowName("_phoneGifts", gifts.GiftsCount.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// This is the page the others return to, so from here back leads out to the phone's menu.
    /// </summary>
    protected override void OnReturnClicked() => Mediator.Publish(new ReturnToPhoneMenu());

    /// <summary>
    /// Makes a row with its icon but no name yet; Show writes name and count together, because the
    /// count is not known while the page is built.
    /// </summary>
    private PhoneRow Navigation(ECharacterSubView type, MaterialIconKind icon, Color color)
    {
        var row = new PhoneRow(Pieces.Icon(MaterialIconKind.ChevronRight, 20, Palette.Dim)).ShowThing(Icons.Get(icon), color);
        row.Object.Name = $"Character{type}";
        // Mediator is still null when the row is made, and is read only when the row is chosen.
        row.Chosen = () => Mediator.Publish(new ShowView(type));
        return row;
    }
}
