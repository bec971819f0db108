/*
 * Fills a page of developer switches from code: opening it clears the page and runs the Build
 * methods, which spawn widgets through the small helpers at the end. Inputs and dropdowns start
 * from a field and write changes back to it, and the buttons read those fields when clicked, then
 * call a cheat service or send a console command. The two speed inputs and the mask toggle are
 * different, as they act as soon as they change. The server section is asynchronous: its texts are
 * kept in a field, so an answer can update the labels shown now and a later opening can show it
 * again.
 */
using System.Globalization;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.AdminPanel.Cheats;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Skills;
using Korvane.Game.UI.AdminPanel.Tabs;
using Korvane.Game.UI.AdminPanel.Widgets;
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>Switches for developers. Their fields keep what was typed last; their texts are plain English.</summary>
public sealed class AdminCodePresenter(
    IViewService views, ILocalPlayerProvider players, PositionCheats position, BodyCheats body, StoryCheats story, WorldCheats world, PictureCheats picture)
    : AdminTabPresenter<AdminCodePageView>(views, players)
{
    /// <summary>
    /// Buttons() starts a new row after this many. The six fraction buttons just fill one row; a
    /// seventh would go alone into a second.
    /// </summary>
    private const int ButtonsPerRow = 6;

    /// <summary>
    /// These values outlive the widgets, which are rebuilt from them at each opening. Changing a
    /// default here changes what the input shows first, not what the game currently uses.
    /// </summary>
    private float _movementSpeed = 8, _verticalSpeed = 8, _time;
    private float _farClip = 500, _lodBias = 2, _textureBudget = 512, _fogStart = 50, _fogEnd = 300;
    private int _timeSpeed = 1, _samples, _skillLevel = 1, _skillProgress;
    private uint _itemId, _itemCount = 1, _skillTarget;
    private bool _isAutoTime, _hasTextureBudget;
    /// <summary>
    /// The quest id is only a first guess: BuildLife replaces it with the first active quest when
    /// it is not among the active ones.
    /// </summary>
    private string _position = "", _rotation = "0", _quest = "start_quest";
    private EHitType _hitType = EHitType.None;
    private EActiveRagdollAnimation _ragdoll = EActiveRagdollAnimation.None;
    private EPossibility _possibility = EPossibility.Move;
    private EFraction _fraction = EFraction.Medic;
    private ELicense _license = ELicense.None;
    private ESkillType _skill = ESkillType.Farming;
    /// <summary>
    /// One text per label, matched by index. Whatever replaces this array must keep four entries in
    /// the same order, since ShowServer reads one for each label and RequestServerInfo carries over
    /// the last three.
    /// </summary>
    private string[] _serverTexts = ["Version: -", "Build: -", "Started: -", "Server Id: -"];
    /// <summary>
    /// Belongs to the page as last built. Empty until the first opening, so ShowServer then only
    /// stores its texts.
    /// </summary>
    private AdminLabelWidget[] _serverLabels = [];

    /// <summary>
    /// Nothing to subscribe here: the callbacks are handed to the widgets when they are bound in
    /// the Build methods.
    /// </summary>
    protected override void Attach(AdminCodePageView page)
    {
    }

    protected override void Detach(AdminCodePageView page)
    {
    }

    /// <summary>
    /// Clearing comes first because the Build methods only add widgets; without it a second opening
    /// would put another full set below the old one.
    /// </summary>
    protected override void OnOpened()
    {
        Page!.ClearWidgets();
        BuildAdmin();
        BuildServer();
        BuildPosition();
        BuildLife();
        BuildSky();
        BuildCamera();
        BuildBody();
    }

    private void BuildAdmin()
    {
        Title("Admin");
        Buttons(("Physic God Mode", body.TogglePhysicGodMode), ("Teleport To Map Target", position.TeleportToMapTarget), ("Return to spawn", ReturnToSpawn));
        // The assignment inside the call stores the value and passes the same value on, so the
        // speed changes with the input and needs no button.
        Input<AdminFloatInputWidget, float>("Movement Speed", _movementSpeed, value => body.SetMaxSpeed(_movementSpeed = value), "m/s");
        Input<AdminFloatInputWidget, float>("Vertical Speed", _verticalSpeed, value => body.SetVerticalSpeed(_verticalSpeed = value), "m/s");
        Buttons(("Enable Melee", () => body.AddProvider(EPossibility.MeleeCombat)), ("Disable Melee", () => body.RemoveProvider(EPossibility.MeleeCombat)));
    }

    private void BuildServer()
    {
        Title("Server");
        // Spawns one label per text and ignores the text itself. The collection expression runs
        // the query once, here, so the labels exist before ShowServer fills them.
        _serverLabels = [.. _serverTexts.Select(_ => Page!.SpawnWidget<AdminLabelWidget>())];
        ShowServer(_serverTexts);
        Buttons(("Server Info", RequestServerInfo), ("CheckOnline", world.CheckOnline));
    }

    private void BuildPosition()
    {
        Title("Position");
        // Both widgets are kept in locals because the Get button below has to write into them;
        // other inputs are only read through their fields.
        var place = Input<AdminTextInputWidget, string>("Pos", _position, text => _position = text, "x, y, z");
        var turn = Input<AdminTextInputWidget, string>("Rot", _rotation, text => _rotation = text, "yaw deg");
        Buttons(("Get", () =>
        {
            // With no current position the button does nothing, and what was typed stays.
            if (position.FindCurrent() is not { } current)
                return;

            (_position, _rotation) = current;
            // The fields were set just before, so they are right whether or not SetValue reports a
            // change.
            place.SetValue(_position);
            turn.SetValue(_rotation);
        }), ("Return to spawn", ReturnToSpawn), ("Teleport To Map Target", position.TeleportToMapTarget));
    }

    private void BuildLife()
    {
        Title("Inventory");
        Input<AdminUIntInputWidget, uint>("ItemId", _itemId, value => _itemId = value, "uint");
        Input<AdminUIntInputWidget, uint>("Count", _itemCount, value => _itemCount = value, "uint");
        Buttons(("Try add item to inventory", () => body.AddItem(_itemId, _itemCount)));

        Title("Fraction");
        Choose("Add Fraction", _fraction, value => _fraction = value);
        // The rank buttons pass a step of +1 or -1, not a rank. Leaving goes through the console
        // command instead of the story service.
        Buttons(("Add To Fraction", () => story.Join(_fraction)), ("Rank +", () => story.ChangeRank(1)), ("Rank -", () => story.ChangeRank(-1)),
            ("Leave Fraction", () => Say("join none")), ("Return to Spawn", story.GoToBase), ("Toggle Work Day", story.ToggleWorkDay));

        Title("Quest");
        // Without active quests there is no dropdown and no single reset, since an empty list has
        // no index to select. Resetting all quests stays available below.
        if (story.GetActiveQuestIds() is { Count: > 0 } quests)
        {
            // IndexOf gives -1 for a quest that is no longer active, and Max turns that into 0.
            // With three quests and none matching, the first is selected and stored, so the reset
            // button acts on what the dropdown shows.
            var index = Math.Max(quests.ToList().IndexOf(_quest), 0);
            _quest = quests[index];
            Page!.SpawnWidget<AdminDropdownWidget>().Bind("Quest Id", quests, index, chosen => _quest = quests[chosen]);
            Buttons(("Reset Quest", () => story.ResetQuest(_quest)));
        }

        Buttons(("Reset All Quests", story.ResetAllQuests));

        Title("License");
        Choose("License", _license, value => _license = value);
        Buttons(("Add", () => story.AddLicense(_license)), ("Remove", () => story.RemoveLicense(_license)));

        Title("Skills");
        Input<AdminUIntInputWidget, uint>("TargetId", _skillTarget, value => _skillTarget = value, "player id");
        Choose("Skill", _skill, value => _skill = value);
        Input<AdminIntInputWidget, int>("Level", _skillLevel, value => _skillLevel = value, "1..N");
        Input<AdminIntInputWidget, int>("Progress", _skillProgress, value => _skillProgress = value, "0..N");
        // The lambdas read the fields at the click, so both buttons use the target, skill and
        // numbers as they are then, not as they were when the page was built.
        Buttons(("Set Level", () => story.SetSkillLevel(_skillTarget, _skill, _skillLevel)), ("Set Progress", () => story.SetSkillProgress(_skillTarget, _skill, _skillProgress)));
    }

    private void BuildSky()
    {
        Title("Sky");
        Input<AdminFloatInputWidget, float>("Time", _time, value => _time = value, "0..24");
        Input<AdminIntInputWidget, int>("Speed", _timeSpeed, value => _timeSpeed = value, "1..10000");
        // Only remembers the choice; the Apply Auto time button passes it on.
        Page!.SpawnWidget<AdminToggleWidget>().Bind("Auto Time", _isAutoTime, value => _isAutoTime = value);
        // DisableTestTime passes a fixed true, whatever the toggle above holds, and leaves the
        // toggle's field as it is.
        Buttons(("Apply Time", () => world.ApplyTime(_time)), ("Apply Speed", () => world.ApplySpeed(_timeSpeed)), ("Apply Auto time", () => world.ApplyAutoTime(_isAutoTime)),
            ("EnableTestTime", world.EnableTestTime), ("DisableTestTime", () => world.ApplyAutoTime(true)));
    }

    private void BuildCamera()
    {
        Title("Camera");
        Input<AdminFloatInputWidget, float>("FarClip", _farClip, value => _farClip = value, "meters");
        Input<AdminFloatInputWidget, float>("LodBias", _lodBias, value => _lodBias = value, "0..10");
        Input<AdminIntInputWidget, int>("AntiAliasing", _samples, value => _samples = value, "0/2/4/8");
        Buttons(("Apply FarClip", () => picture.ApplyFarClip(_farClip)), ("Apply lodBias", () => picture.ApplyLodBias(_lodBias)), ("Apply Aliasing", () => picture.ApplyAntiAliasing(_samples)));
        Page!.SpawnWidget<AdminToggleWidget>().Bind("MipMap", _hasTextureBudget, value => _hasTextureBudget = value);
        Input<AdminFloatInputWidget, float>("MipMap budget", _textureBudget, value => _textureBudget = value, "MB");
        Input<AdminFloatInputWidget, float>("Fog Start", _fogStart, value => _fogStart = value, "meters");
        Input<AdminFloatInputWidget, float>("Fog End", _fogEnd, value => _fogEnd = value, "meters");
        Buttons(("Apply Mipmap", () => picture.ApplyMipMap(_hasTextureBudget, _textureBudget)), ("Apply Fog", () => picture.ApplyFog(_fogStart, _fogEnd)), ("Toggle Fog", picture.ToggleFog),
            ("Enable culling", () => picture.SetCulling(true)), ("Disable culling", () => picture.SetCulling(false)));
        Buttons(("Enable Nav", () => world.ShowNavMesh(true)), ("Disable Nav", () => world.ShowNavMesh(false)),
            ("Disable Curtain", world.DisableCurtain), ("Disable Loader View", world.DisableLoaderView));
    }

    private void BuildBody()
    {
        Title("Health");
        Choose("Hit type", _hitType, value => _hitType = value);
        Buttons(("Hit Half Self", () => body.HalfHit(_hitType)));

        Title("States");
        Choose("RagdollAnim", _ragdoll, value => _ragdoll = value);
        Buttons(("RagdollOn", () => body.EnterRagdoll(_ragdoll)), ("RagdollOff", body.StandUp));
        // The callback ignores the toggle's new value and flips the mask, so the two agree only if
        // the toggle starts from the real state. That is why it is bound to body.HasMask and not
        // to a field.
        Page!.SpawnWidget<AdminToggleWidget>().Bind("ToggleMask", body.HasMask, _ => body.ToggleMask());

        Title("Possibility");
        Choose("Possibility", _possibility, value => _possibility = value);
        Buttons(("Provide", () => body.AddProvider(_possibility)), ("Unprovide", () => body.RemoveProvider(_possibility)),
            ("Block", () => body.AddBlocker(_possibility)), ("Unblock", () => body.RemoveBlocker(_possibility)));
    }

    private void ReturnToSpawn() => Say("tp home");

    /// <summary>
    /// Shows a waiting mark in the first line and keeps the other three until the answer comes.
    /// With no Admin there is no request, so the mark stays.
    /// </summary>
    private void RequestServerInfo()
    {
        ShowServer(["Version: ...", .. _serverTexts[1..]]);
        // The texts are read again when the answer arrives, so a refusal replaces the version line
        // and leaves the rest as last shown.
        Admin?.RequestServerInfo(info => ShowServer(Describe(info) ?? ["Version: access denied", .. _serverTexts[1..]]));
    }

    /// <summary>Null for those who may not know.</summary>
    internal static string[]? Describe(AdminServerInfoData info)
    {
        // An empty version is taken as the sign of a refusal, so no other field is looked at.
        if (string.IsNullOrEmpty(info.Version))
            return null;

        // Split into days and a clock: 93784 seconds become "1d 02:03:04". Hours, Minutes and
        // Seconds are the parts left over after whole days, hence the separate day count.
        var up = TimeSpan.FromSeconds(info.UptimeSeconds);
        return
        [
            $"Version: {info.Version}", $"Build: {(string.IsNullOrEmpty(info.BuildGuid) ? "-" : info.BuildGuid)}",
            string.Create(CultureInfo.InvariantCulture, $"Started: {info.StartedAtUtc} UTC (up {(int)up.TotalDays}d {up.Hours:00}:{up.Minutes:00}:{up.Seconds:00})"),
            $"Server Id: {(info.ServerId < 0 ? "-" : info.ServerId)}",
        ];
    }

    /// <summary>
    /// Stores before drawing, so an answer that finds no usable labels still appears at the next
    /// opening.
    /// </summary>
    private void ShowServer(string[] texts)
    {
        _serverTexts = texts;
        for (var i = 0; i < _serverLabels.Length; i++)
        {
            // An answer can arrive after the page's widgets have been destroyed; those labels are
            // skipped.
            if (!_serverLabels[i].Object.IsDestroyed)
                _serverLabels[i].SetText(texts[i]);
        }
    }

    /// <summary>
    /// Sends the line without a callback for the reply, and does nothing while there is no Admin.
    /// </summary>
    private void Say(string line) => Admin?.ExecuteConsoleCommand(line, null);

    private void Title(string text) => Page!.SpawnWidget<AdminSectionHeaderWidget>().SetTitle(text);

    /// <summary>
    /// T ties the field, the callback and the widget to one type. The widget is returned for
    /// callers that need to write a value back later.
    /// </summary>
    private TWidget Input<TWidget, T>(string label, T initial, Action<T> onChanged, string placeholder) where TWidget : AdminInputWidget<T>, new()
    {
        var widget = Page!.SpawnWidget<TWidget>();
        widget.Bind(label, initial, onChanged, placeholder);
        return widget;
    }

    private void Buttons(params (string Label, Action OnClick)[] buttons)
    {
        foreach (var chunk in buttons.Chunk(ButtonsPerRow))
        {
            var row = Page!.SpawnWidget<AdminHorizontalGroupWidget>();
            // The row is passed as the parent, which puts the buttons side by side inside the
            // group.
            foreach (var (label, onClick) in chunk)
                Page.SpawnWidget<AdminButtonWidget>(row).Bind(label, onClick);
        }
    }

    /// <summary>
    /// GetValues and GetNames both sort by the underlying value, so a name's index in the dropdown
    /// is also the index of its value. A current value that the enum does not declare would give -1
    /// as the selection.
    /// </summary>
    private void Choose<T>(string label, T current, Action<T> onChanged) where T : struct, Enum
    {
        var values = Enum.GetValues<T>();
        Page!.SpawnWidget<AdminDropdownWidget>().Bind(label, Enum.GetNames<T>(), Array.IndexOf(values, current), index => onChanged(values[index]));
    }
}
