/*
 * Finds a player for the staff, shows facts, vehicles and penalties, and sends commands about
 * them. Search stores the profile that the other handlers act on; it outlives the panel, so Attach
 * can show it again. A clicked action goes from OnActionClicked, for some commands by way of the
 * penalty popup and TryPunish, to Execute, which lets one command at a time wait for its answer.
 * Answers may come when the page is gone or another player is shown, so callbacks touch the page
 * only if there is one, and sale and refresh compare character ids first.
 */
using System.Globalization;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.AdminPanel.Tabs;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;
using Quillon.Interface;
using Quillon.Tasks;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>Looks somebody up, and sends what the staff want to do with them.</summary>
public sealed class AdminPlayerPresenter(
    IViewService views, ILocalPlayerProvider players, INotificationService notifications, ILocalizationController texts,
    GameConfig<AdminPlayerPresenterConfig> config, AssetCacheService assets, IVehicleConfigService vehicles, FrameTasks tasks,
    AdminPenaltyPopupPresenter penalty, AdminPenaltyHistoryPresenter history)
    : AdminTabPresenter<AdminPlayerPageView>(views, players)
{
    /// <summary>The world asks for it, too.</summary>
    public const EAdminLevel LowestToSearch = EAdminLevel.JuniorModerator;

    private const string BanCommandId = "ban", Nothing = "—";
    /// <summary>
    /// How long a command may stay unanswered before GiveUpAsync lets the next one through.
    /// </summary>
    private const float AnswerSeconds = 5;

    /// <summary>
    /// These ask for a reason but no time, whatever group the config puts them in, since the id is
    /// looked at before the group.
    /// </summary>
    private static readonly string[] ReasonOnlyCommands = ["kick", "warn", "unwarn", "unban", "iban"];

    private AdminPlayerInfoData? _profile; // null while nobody is looked at
    private AdminPlayerVehicleInfo[] _vehicles = [];
    private object _icons = new(); // owns those that are loaded
    private object? _running; // null unless a command waits for its answer

    protected override void Attach(AdminPlayerPageView page)
    {
        page.SearchSubmitted += Search;
        page.PenaltyHistoryRequested += ShowHistory;
        page.VehicleGotoRequested += GoToVehicle;
        page.VehicleTpCarRequested += BringVehicle;
        page.VehicleSellRequested += SellVehicle;
        page.ActionClicked += OnActionClicked;
        // Console commands get no button, nor do those above the player's level. The choice is
        // made at each attach, so a changed level shows the next time the panel opens.
        page.SetActions(config.Value.Commands.Where(command => command.Group != EAdminCommandGroup.Console && Players.Player.HasAdminLevel(command.RequiredLevel)));
        if (_profile is { } profile)
            Show(profile);
        else
            page.ShowEmpty();
    }

    protected override void Detach(AdminPlayerPageView page)
    {
        page.SearchSubmitted -= Search;
        page.PenaltyHistoryRequested -= ShowHistory;
        page.VehicleGotoRequested -= GoToVehicle;
        page.VehicleTpCarRequested -= BringVehicle;
        page.VehicleSellRequested -= SellVehicle;
        page.ActionClicked -= OnActionClicked;
        // Only the icons go here. Profile and vehicles stay for the next Attach, where
        // ShowVehicles makes a new owner.
        assets.Release(_icons);
    }

    private void Search(string query)
    {
        // Without a provider the pattern does not match, so a missing connection is not told as a
        // level too low.
        if (Admin is { Level: < LowestToSearch })
        {
            Notify(ENotificationType.Error, "_adminLevelTooLow");
            return;
        }

        // Loading is shown only if a request follows, because its answer is what ends it.
        Page!.SetLoading(Admin is not null);
        Admin?.RequestPlayerInfo(query, (isFound, data, owned) =>
        {
            // The panel may be closed by now. The result is stored all the same, and the next
            // Attach shows it.
            Page?.SetLoading(false);
            (_profile, _vehicles) = (isFound ? data : null, owned);
            if (isFound)
                Show(data);
            else
                Notify(ENotificationType.Error, "_notificationPlayerNotFound");
        });
    }

    private void Show(AdminPlayerInfoData data)
    {
        Page?.ShowProfile(data.CharacterName ?? "", Describe(data));
        ShowVehicles();
    }

    /// <summary>
    /// Pairs of a label key and a finished text. Zero becomes a dash for order id, phone and home,
    /// but stays 0 for level and warns. A fraction with a name key reads "Name (7)", one without
    /// reads "#7". Duty counts only within a fraction.
    /// </summary>
    private (string, string)[] Describe(AdminPlayerInfoData data) =>
    [
        ("_adminFactId", $"#{data.CharacterId}"),
        ("_adminFactNumber", data.OrderedPlayerId == 0 ? Nothing : $"{data.OrderedPlayerId}"),
        ("_adminFactLevel", $"{data.Level}"),
        ("_adminFactPhone", data.Phone == 0 ? Nothing : $"{data.Phone}"),
        ("_adminFactCash", MoneyFormatter.Format(data.Cash)),
        ("_adminFactBank", MoneyFormatter.Format(data.Bank)),
        ("_adminFactFraction", !data.HasFraction ? Nothing : string.IsNullOrEmpty(data.FractionNameKey) ? $"#{data.FractionId}"
            : $"{texts.GetFormattedLocalizedString(data.FractionNameKey)} ({data.FractionId})"),
        ("_adminFactDuty", data is { HasFraction: true, IsWorking: true } ? texts.GetFormattedLocalizedString("_adminWorkDay") : Nothing),
        ("_adminFactHome", data.RealEstateId == 0 ? Nothing : $"{data.RealEstateId}"),
        ("_adminFactWarns", $"{data.Warns}"),
        ("_adminFactBan", texts.GetFormattedLocalizedString(data.Banned ? "_yes" : "_no")),
        ("_adminFactArrest", texts.GetFormattedLocalizedString("_minutesShortFormatted", data.ArrestMinutes)),
        ("_adminFactIp", string.IsNullOrEmpty(data.Ip) ? Nothing : data.Ip),
        ("_adminFactLastLogin", string.IsNullOrEmpty(data.LastLogin) ? Nothing
            : DateTime.TryParse(data.LastLogin, CultureInfo.InvariantCulture, out var date) ? date.ToString("dd.MM.yyyy HH:mm", CultureInfo.InvariantCulture)
            : data.LastLogin),
    ];

    private void ShowVehicles()
    {
        // Icons are acquired under one owner for each list. Releasing the old owner and making a
        // new one keeps the icons of two lists from being mixed.
        assets.Release(_icons);
        _icons = new();
        Page?.SetVehicles(_vehicles.Select(vehicle => new AdminPlayerVehicle(
            vehicle.Gid, vehicle.NetId, vehicle.Spawned, vehicle.ModelId, vehicles.NameOf(vehicle.ModelId, texts), vehicle.Color)), LoadIconAsync);
    }

    private async Task<(Picture? Icon, Picture? PaintMask)> LoadIconAsync(uint modelId)
    {
        // A model without config or without a valid icon reference gets no pictures, and the cache
        // is not asked.
        if (!vehicles.TryGetModelConfig(modelId, out var model) || !model.IconConfigRef.IsValid)
            return default;

        var icon = await assets.AcquireAsync<VehicleIconConfig>(_icons, model.IconConfigRef);
        return (icon?.IconData.Icon, icon?.IconData.PaintMask);
    }

    private void ShowHistory()
    {
        if (_profile is not { } target)
            return;

        Page!.SetLoading(Admin is not null);
        Admin?.RequestPunishmentHistory(target.CharacterId, entries =>
        {
            Page?.SetLoading(false);
            history.Open(entries);
        });
    }

    private void GoToVehicle(uint netId) => Admin?.GotoVehicle(netId);

    private void BringVehicle(uint netId) => Admin?.TpVehicle(netId);

    private void SellVehicle(uint gid)
    {
        if (_profile is not { CharacterId: var owner })
            return;

        // The owner is taken at the click, so that the answer can be matched with whoever is shown
        // when it comes. If nobody is shown, the comparison fails as well.
        Admin?.SellPlayerVehicle(owner, gid, left =>
        {
            if (_profile?.CharacterId != owner)
                return; // somebody else is looked at by now

            _vehicles = left;
            ShowVehicles();
        });
    }

    private void OnActionClicked(string id)
    {
        // Needs a profile and an id that the config knows. The character id is captured here, so
        // the command goes to the one shown at the click, even if a search changes the profile
        // while the popup is open.
        if (_profile is not { CharacterId: var target } || config.Value.Commands.FirstOrDefault(command => command.Id == id) is not { } command)
            return;

        var needsReasonOnly = ReasonOnlyCommands.Contains(id);
        // Commands from the reason list get a popup without time, the rest of Punishments and Bans
        // one with both fields. Others are sent at once and without arguments.
        if (needsReasonOnly || command.Group is EAdminCommandGroup.Punishments or EAdminCommandGroup.Bans)
            penalty.Open(hasTime: !needsReasonOnly, (time, reason) => TryPunish(command, target, needsReasonOnly, time.Trim(), reason.Trim()));
        else
            Execute(command, target);
    }

    /// <summary>False when something has to be typed again.</summary>
    private bool TryPunish(AdminCommandDef command, uint target, bool needsReasonOnly, string time, string reason)
    {
        // The reason is checked before the time, so one try brings one refusal at most.
        if (reason.Length == 0)
            return Refuse("_notificationAdminReasonRequired");
        if (needsReasonOnly)
            return Execute(command, target, reason);
        // "ban" is measured in days, the others in minutes. The parsed number is not kept: the
        // trimmed text itself is sent, with the reason behind it.
        if (command.Id == BanCommandId && !AdminPunishmentLimits.TryParseBanDays(time, out _))
            return Refuse("_notificationAdminBanDaysInvalid", AdminPunishmentLimits.MinBanDays, AdminPunishmentLimits.MaxBanDays);
        if (command.Id != BanCommandId && !AdminPunishmentLimits.TryParseMinutes(time, out _))
            return Refuse("_notificationAdminDurationInvalid", AdminPunishmentLimits.MinMinutes, AdminPunishmentLimits.MaxMinutes);

        return Execute(command, target, time, reason);
    }

    private bool Refuse(string key, params int[] limits)
    {
        Notify(ENotificationType.Error, key, Array.ConvertAll(limits, static limit => limit.ToString(CultureInfo.InvariantCulture)));
        return false;
    }

    /// <summary>One after another, or the answer to the first would be told as that to the second.</summary>
    private bool Execute(AdminCommandDef command, uint target, params string[] arguments)
    {
        // False also keeps the penalty popup open by way of TryPunish, so what was typed is not
        // lost while another command waits. True means sent, not done.
        if (_running is not null || Admin is not { } admin)
            return false;

        var own = _running = new();
        admin.ExecuteCommand(command.Id, target, arguments, result =>
        {
            // A late answer must not free the place of a newer command. If A is given up after 5
            // seconds, B starts and then A answers, _running holds B's object and stays.
            if (_running == own)
                _running = null;
            Tell(command, result);
            // Success in these two groups asks for no new profile. After the others, facts such as
            // warns or a ban may have changed.
            if (result == EAdminCommandResult.Success && command.Group is not (EAdminCommandGroup.Teleport or EAdminCommandGroup.Functions))
                Refresh(target);
        });
        tasks.Detach(GiveUpAsync(own));
        return true;
    }

    /// <summary>Shows what the command has changed about them.</summary>
    private void Refresh(uint target) => Admin?.RequestPlayerInfo($"#{target}", (isFound, data, owned) =>
    {
        // Somebody else may have been looked up meanwhile, and their profile must not be
        // overwritten. A failed lookup keeps the facts that are shown.
        if (!isFound || _profile?.CharacterId != target)
            return;

        (_profile, _vehicles) = (data, owned);
        Show(data);
    });

    private async Task GiveUpAsync(object own)
    {
        await tasks.Delay(AnswerSeconds);
        // If the answer came in time, _running is null or belongs to a newer command, and this
        // wait changes nothing.
        if (_running == own)
            _running = null;
    }

    private void Tell(AdminCommandDef command, EAdminCommandResult result)
    {
        // An absent target has its own text, and the other failures share one. Success is told for
        // penalties and their removal; the remaining groups stay silent.
        if (result != EAdminCommandResult.Success)
            Notify(ENotificationType.Error, result == EAdminCommandResult.TargetOffline ? "_notificationAdminTargetOffline" : "_notificationAdminCommandFailed");
        else if (command.Group is EAdminCommandGroup.Punishments or EAdminCommandGroup.Bans)
            Notify(ENotificationType.Success, "_notificationAdminPunishmentGiven", LabelOf(command));
        else if (command.Group == EAdminCommandGroup.Removal)
            Notify(ENotificationType.Success, "_notificationAdminPunishmentRemoved", LabelOf(command));
    }

    /// <summary>
    /// The plain label from the config serves where there is no key or no translation for it.
    /// </summary>
    private string LabelOf(AdminCommandDef command) => command.LabelKey.Length > 0 ? texts.GetLocalizedStringOrDefault(command.LabelKey, command.Label) : command.Label;

    private void Notify(ENotificationType type, string key, params string[] parameters) =>
        notifications.AddNotification(new NotificationData(type, 0, key, true, parameters, false, NotificationData.AllParametersMask));
}
