using System.Globalization;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Meta.AdminPanel.Cheats;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.UI.AdminPanel.Tabs;
using Korvane.Game.UI.AdminPanel.Widgets;
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>Switches for developers. Their fields keep what was typed last; their texts are plain English.</summary>
public sealed class AdminCodePresenter(
    IViewService views, ILocalPlayerProvider players, PositionCheats position, BodyCheats body, WorldCheats world)
    : AdminTabPresenter<AdminCodePageView>(views, players)
{
    private const int ButtonsPerRow = 6;

    private float _movementSpeed = 8, _verticalSpeed = 8, _time;
    private int _timeSpeed = 1;
    private uint _itemId, _itemCount = 1;
    private bool _isAutoTime;
    private EHitType _hitType = EHitType.None;
    private EActiveRagdollAnimation _ragdoll = EActiveRagdollAnimation.None;
    private EPossibility _possibility = EPossibility.Move;
    private EFraction _fraction = EFraction.Medic;
    private string[] _serverTexts = ["Version: -", "Build: -", "Started: -", "Server Id: -"];
    private AdminLabelWidget[] _serverLabels = [];

    protected override void Attach(AdminCodePageView page)
    {
    }

    protected override void Detach(AdminCodePageView page)
    {
    }

    protected override void OnOpened()
    {
        Page!.ClearWidgets();
        BuildPlayer();
        BuildServer();
        BuildWorld();
    }

    private void BuildPlayer()
    {
        Title("Admin");
        Buttons(("Physic God Mode", body.TogglePhysicGodMode), ("Teleport To Map Target", position.TeleportToMapTarget), ("Return to spawn", () => Say("tp home")));
        Page!.SpawnWidget<AdminFloatInputWidget>().Bind("Movement Speed", _movementSpeed, value => body.SetMaxSpeed(_movementSpeed = value), "m/s");
        Page.SpawnWidget<AdminFloatInputWidget>().Bind("Vertical Speed", _verticalSpeed, value => body.SetVerticalSpeed(_verticalSpeed = value), "m/s");

        Title("Inventory");
        Page.SpawnWidget<AdminUIntInputWidget>().Bind("ItemId", _itemId, value => _itemId = value, "uint");
        Page.SpawnWidget<AdminUIntInputWidget>().Bind("Count", _itemCount, value => _itemCount = value, "uint");
        Buttons(("Try add item to inventory", () => body.AddItem(_itemId, _itemCount)));

        Title("Fraction");
        Choose("Add Fraction", _fraction, value => _fraction = value);
        Buttons(("Add To Fraction", () => Say($"join {_fraction}")), ("Leave Fraction", () => Say("join none")));

        Title("Health");
        Choose("Hit type", _hitType, value => _hitType = value);
        Buttons(("Hit Half Self", () => body.HalfHit(_hitType)));

        Title("States");
        Choose("RagdollAnim", _ragdoll, value => _ragdoll = value);
        Buttons(("RagdollOn", () => body.EnterRagdoll(_ragdoll)), ("RagdollOff", body.StandUp));
        Page.SpawnWidget<AdminToggleWidget>().Bind("ToggleMask", body.HasMask, _ => body.ToggleMask());

        Title("Possibility");
        Choose("Possibility", _possibility, value => _possibility = value);
        Buttons(("Provide", () => body.AddProvider(_possibility)), ("Unprovide", () => body.RemoveProvider(_possibility)),
            ("Block", () => body.AddBlocker(_possibility)), ("Unblock", () => body.RemoveBlocker(_possibility)));
    }

    private void BuildServer()
    {
        Title("Server");
        _serverLabels = [.. _serverTexts.Select(_ => Page!.SpawnWidget<AdminLabelWidget>())];
        ShowServer(_serverTexts);
        Buttons(("Server Info", RequestServerInfo), ("CheckOnline", world.CheckOnline));
    }

    private void BuildWorld()
    {
        Title("Sky");
        Page!.SpawnWidget<AdminFloatInputWidget>().Bind("Time", _time, value => _time = value, "0..24");
        Page.SpawnWidget<AdminIntInputWidget>().Bind("Speed", _timeSpeed, value => _timeSpeed = value, "1..10000");
        Page.SpawnWidget<AdminToggleWidget>().Bind("Auto Time", _isAutoTime, value => _isAutoTime = value);
        Buttons(("Apply Time", () => world.ApplyTime(_time)), ("Apply Speed", () => world.ApplySpeed(_timeSpeed)), ("Apply Auto time", () => world.ApplyAutoTime(_isAutoTime)));

        Title("Other");
        Buttons(("Enable Nav", () => world.ShowNavMesh(true)), ("Disable Nav", () => world.ShowNavMesh(false)),
            ("Disable Curtain", world.DisableCurtain), ("Disable Loader View", world.DisableLoaderView));
    }

    private void RequestServerInfo()
    {
        ShowServer(["Version: ...", .. _serverTexts[1..]]);
        Admin?.RequestServerInfo(info => ShowServer(Describe(info) ?? ["Version: access denied", .. _serverTexts[1..]]));
    }

    /// <summary>Null for those who may not know.</summary>
    internal static string[]? Describe(AdminServerInfoData info)
    {
        if (string.IsNullOrEmpty(info.Version))
            return null;

        var up = TimeSpan.FromSeconds(info.UptimeSeconds);
        return
        [
            $"Version: {info.Version}", $"Build: {(string.IsNullOrEmpty(info.BuildGuid) ? "-" : info.BuildGuid)}",
            string.Create(CultureInfo.InvariantCulture, $"Started: {info.StartedAtUtc} UTC (up {(int)up.TotalDays}d {up.Hours:00}:{up.Minutes:00}:{up.Seconds:00})"),
            $"Server Id: {(info.ServerId < 0 ? "-" : info.ServerId)}",
        ];
    }

    private void ShowServer(string[] texts)
    {
        _serverTexts = texts;
        for (var i = 0; i < _serverLabels.Length; i++)
        {
            if (!_serverLabels[i].Object.IsDestroyed)
                _serverLabels[i].SetText(texts[i]);
        }
    }

    private void Say(string line) => Admin?.ExecuteConsoleCommand(line, null);

    private void Title(string text) => Page!.SpawnWidget<AdminSectionHeaderWidget>().SetTitle(text);

    private void Buttons(params (string Label, Action OnClick)[] buttons)
    {
        foreach (var chunk in buttons.Chunk(ButtonsPerRow))
        {
            var row = Page!.SpawnWidget<AdminHorizontalGroupWidget>();
            foreach (var (label, onClick) in chunk)
                Page.SpawnWidget<AdminButtonWidget>(row).Bind(label, onClick);
        }
    }

    private void Choose<T>(string label, T current, Action<T> onChanged) where T : struct, Enum
    {
        var values = Enum.GetValues<T>();
        Page!.SpawnWidget<AdminDropdownWidget>().Bind(label, Enum.GetNames<T>(), Array.IndexOf(values, current), index => onChanged(values[index]));
    }
}
