/*
 * Runs the app about the character. Enter hooks the main page to experience, money and hard
 * currency, hands the pages their CharacterInfo and fills the main page; from then on the events
 * keep it up to date until Exit unhooks them. The way back comes from the pages themselves,
 * through the mediator.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Vehicle.Service;
using Korvane.Game.Infrastructure;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Achievements;
using Korvane.Game.Meta.Gifts;
using Korvane.Game.UI.DonationShop;
using Korvane.Game.UI.Phone.ScreenView.Character;

namespace Korvane.Game.Meta.Phone.States;

/// <summary>Who the player is: level, money, achievements, property and gifts.</summary>
/// <param name="achievements">Null, like gifts, vehicles and the KV shop, in a city that has none.</param>
public sealed class CharacterState(BasePhoneStateContainer container, NicknamesService nicknames, HardCurrencyService hardCurrency,
    AchievementsService? achievements, GiftsService? gifts, VehicleOwnershipService? vehicles, DonationService? donations)
    : BasePhoneState<CharacterView>(container)
{
    private readonly Mediator _mediator = new();
    /// <summary>
    /// Made once and used for every entry, which is enough because it reads its providers afresh.
    /// </summary>
    private readonly CharacterProperties _properties = new(container.Player, container.LocalizationController, vehicles);
    private readonly INetworkExperienceProvider? _experience = container.Player.NetworkProviders.Get<INetworkExperienceProvider>();

    public override void Enter()
    {
        base.Enter();
        ShowCloseButton(false);
        HideReturnButton();
        _mediator.Subscribe<ReturnToPhoneMenu>(OnReturnClicked);
        _experience?.ExperienceChanged += OnExperienceChanged;
        Container.MoneyProvider.MoneyChanged += OnMoneyChanged;
        // The page's own method is the handler, so Exit has to remove it from the same screen,
        // before that is disposed.
        hardCurrency.Changed += ScreenView.Main.SetHardCurrency;
        ScreenView.Main.MoneyClicked += TopUp;
        // Without a shop TopUp does nothing, so the page is told whether to offer it.
        ScreenView.Main.ShowTopUp(donations is not null);
        ScreenView.Initialize(_mediator, new CharacterInfo(_properties, achievements, gifts));
        // The events tell only of changes, so the values of this moment have to be put in once.
        FillMainPage();
    }

    public override void Exit()
    {
        base.Exit();
        _mediator.Unsubscribe<ReturnToPhoneMenu>(OnReturnClicked);
        _experience?.ExperienceChanged -= OnExperienceChanged;
        Container.MoneyProvider.MoneyChanged -= OnMoneyChanged;
        hardCurrency.Changed -= ScreenView.Main.SetHardCurrency;
        ScreenView.Main.MoneyClicked -= TopUp;
        ScreenView.Dispose();
    }

    private void FillMainPage()
    {
        var main = ScreenView.Main;
        main.SetName(nicknames.GetNicknameByOrderedId(Container.Player.OrderedPlayerId, forChat: false));
        // The event's handler serves for the first value too; without a provider the page gets
        // default data.
        OnExperienceChanged(_experience?.Experience ?? default);
        main.SetMoney(Container.MoneyProvider.GetMoney(EBalanceType.Bank));
        main.SetPhone(Container.PhoneProvider.Number, Balance);
        main.SetHardCurrency(hardCurrency.Amount);
    }

    private void OnExperienceChanged(ExperienceData data) => ScreenView.Main.SetExperience(data);

    /// <summary>
    /// Bank and phone only; hard currency has an event of its own. SetPhone takes number and
    /// balance together, so the number is given again although only the balance has changed.
    /// </summary>
    private void OnMoneyChanged(EBalanceType type, ulong amount)
    {
        if (type == EBalanceType.Bank)
            ScreenView.Main.SetMoney(amount);
        else if (type == EBalanceType.Phone)
            ScreenView.Main.SetPhone(Container.PhoneProvider.Number, amount);
    }

    /// <summary>
    /// Opens the shop at its currency packs.
    /// </summary>
    private void TopUp() => donations?.ShowDonationView(EDonationTab.CurrencyPacks);

    private void OnReturnClicked(ReturnToPhoneMenu message) => OnReturnPerformed();
}
