/*
 * Shows whether premium is active, how many days are left, how far the streak has come, and a row
 * of reward cards. The labels and the bar are built once and filled anew by ShowCatalog, while the
 * reward cards are destroyed and rebuilt on each call. A click on a ready card raises
 * RewardClaimRequested with the Id of the reward; nothing is marked as claimed here, so the card
 * changes when ShowCatalog is called with new data.
 */
using System.Globalization;
using Korvane.Game.Meta.Premium;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.DonationShop.Tabs;

/// <summary>The premium time that is left, what it makes easier, and presents for a long row of its days.</summary>
public sealed class PremiumTabPageView : DonationTabPageView
{
    /// <summary>
    /// The keys are counted from 1, "_premiumBenefit1" to "_premiumBenefit8", so a higher number
    /// here needs a text for each new key.
    /// </summary>
    private const int Benefits = 8;

    private readonly Label _status = new("_premiumStatusInactive", TextRole.Title) { Wraps = true };
    private readonly Label _daysLeft = new() { Color = Palette.Dim }, _streakDays = new() { Role = TextRole.Strong, Color = Palette.Accent };
    private readonly ProgressBar _streakProgress = new(height: 8);
    private readonly Row _rewards = new(gap: 14, items: Align.Stretch);
    private readonly ItemInfoPanel _benefits = new("_premiumBenefits", columns: 2, Enumerable.Range(1, Benefits).Select(static number => new Row(gap: 8)
    {
        Pieces.Icon(MaterialIconKind.Check, 15, Palette.Accent), new Label($"_premiumBenefit{number}", TextRole.Caption) { Color = Palette.Dim, MaxLines = 1 },
    }));

    public PremiumTabPageView() => Add(new Column(gap: 16)
    {
        new Row(gap: 20, padding: new Edges(22, 16))
        {
            Pieces.Badge(MaterialIconKind.Crown, Palette.Accent, 64, 16),
            new Column(gap: 4) { _status, _daysLeft }.Sized(200),
            _benefits.Growing().Sized(height: 102),
        }.Painted(Surfaces.Card),
        new Label("_premiumHow", TextRole.Caption) { Wraps = true },
        new Row(gap: 16) { new Label("_premiumStreak", TextRole.Strong), _streakProgress.Growing(), _streakDays },
        _rewards.Growing(),
    }.At(Place.Fill()));

    /// <summary>With the number of the reward.</summary>
    public event Action<uint>? RewardClaimRequested;

    public void ShowCatalog(PremiumCatalogData catalog, DateTime utcNow)
    {
        // Missing rewards count as none. The sorting serves both the order of the cards and the
        // bar below, which takes the last reward as the longest streak.
        var (state, rewards) = (catalog.State, (catalog.Rewards ?? []).OrderBy(static reward => reward.RequiredDays).ToArray());
        _status.SetKey(state.IsActive ? "_premiumStatusActive" : "_premiumStatusInactive");
        // A zero ExpiresAtUtcTicks hides the line even while premium is active, as there is no end
        // to count to.
        _daysLeft.Visible = state is { IsActive: true, ExpiresAtUtcTicks: not 0 };
        // Worked out even when the label is hidden. With 2.1 days left the result is 3; with no
        // time left, or with zero ticks, it is held at 1. Negative ticks would make the DateTime
        // constructor throw.
        _daysLeft.SetKey("_premiumDaysLeft", GetDaysLeft(state, utcNow));
        _streakDays.Visible = state is { IsActive: true, StreakDays: not 0 };
        _streakDays.SetKey("_premiumStreakDays", state.StreakDays);
        // The full bar is the RequiredDays of the last reward. With 30 there, a streak of 12 fills
        // 0.4 of it and a streak of 45 stays at 1. The pattern also guards the division: no
        // rewards, or a last one that needs 0 days, gives 0.
        _streakProgress.Value = rewards is [.., { RequiredDays: > 0 and var most }] ? Math.Min((float)state.StreakDays / most, 1) : 0;

        _rewards.Object.DestroyChildren();
        foreach (var reward in rewards)
            _rewards.Add(new PremiumRewardElement(reward, () => RewardClaimRequested?.Invoke(reward.Id)).Growing());
    }

    public void SetInteractable(bool isInteractable) => _rewards.Interactable = isInteractable;

    protected override void OnOpened() => _benefits.SetExpanded(true);
    protected override void OnClosed() => _benefits.SetExpanded(false);

    /// <summary>The last one counts as a whole day.</summary>
    public static int GetDaysLeft(PremiumStateData state, DateTime utcNow) =>
        Math.Max((int)Math.Ceiling((new DateTime(state.ExpiresAtUtcTicks, DateTimeKind.Utc) - utcNow).TotalDays), 1);
}

/// <summary>One present of the row: taken, ready to be taken, or still to come.</summary>
public sealed class PremiumRewardElement : Column
{
    /// <summary>
    /// Picked by IconIndex, which is clamped to the list, so 7 shows BagPersonal and -2 shows
    /// Watch.
    /// </summary>
    private static readonly MaterialIconKind[] Signs = [MaterialIconKind.Watch, MaterialIconKind.CashMultiple, MaterialIconKind.ScaleBalance, MaterialIconKind.BagPersonal];

    public PremiumRewardElement(PremiumRewardData reward, Action claim) : base(gap: 10, padding: 16)
    {
        var isReady = reward.State == EPremiumRewardState.Available;
        // One colour serves the icon, its tinted ground and the status line. PremiumRequired
        // shares the default colour with the states not named here and differs from them by its
        // text alone.
        var color = reward.State switch
        {
            EPremiumRewardState.Available => Palette.Accent,
            EPremiumRewardState.Claimed => Palette.Good,
            _ => Palette.Rarity[0],
        };
        Surface = isReady ? Surfaces.CardChosen : Surfaces.Card;
        Add(new Panel { Pieces.Icon(Signs[Math.Clamp(reward.IconIndex, 0, Signs.Length - 1)], 48, color).At(Place.Center()) }.Painted(Surfaces.Tinted(color)).Sized(height: 110));
        Add(new Label(reward.NameKey ?? "", TextRole.Strong) { Wraps = true });
        var days = new Label { Color = Palette.Dim };
        days.SetKey("_premiumRewardRequiredDays", reward.RequiredDays);
        Add(days);
        Add(new Spacer());
        // A claim can start from an Available reward alone, since the other states get a line with
        // a sign and a text in place of the button.
        if (isReady)
            Add(new Button("_premiumClaim", claim, tone: Tone.Accent).Named($"Reward{reward.Id.ToString(CultureInfo.InvariantCulture)}"));
        else
            Add(new Row(gap: 8, padding: new Edges(0, 11))
            {
                Pieces.Icon(reward.State == EPremiumRewardState.Claimed ? MaterialIconKind.CheckCircle : MaterialIconKind.LockOutline, 18, color),
                new Label(reward.State switch
                {
                    EPremiumRewardState.Claimed => "_premiumTaken",
                    EPremiumRewardState.PremiumRequired => "_premiumNeeded",
                    _ => "_premiumNotYet",
                }) { Color = color },
            });
    }
}
