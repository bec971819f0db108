using Korvane.Game.Core.Player;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.Players;
using Korvane.Game.UI;
using Korvane.Game.UI.NPC;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Assets;

namespace Korvane.Game.Meta.NPC;

/// <summary>Talks with those who stand in the city. The server decides what they say, and what comes of an answer.</summary>
public sealed class NpcService(Own<IPlayer> own, Own<INetworkNpcProvider> npcs, ICameraService cameras, IViewService views,
    TriggerInteractionService interactions, NearbyPlayersService others, GameConfig<NpcServiceConfig> config)
    : Presenter<DialogView>(views.GetViewProvider<DialogViewProvider>()), IUpdate
{
    private const float Earshot = 8; // metres within which one turns to whoever begins to speak
    private const float Elbowroom = 0.85f; // metres around the middle between camera and face, where nobody else is shown

    private readonly List<NetworkNpc> _around = [];
    private readonly WrittenExamViewProvider _exam = views.GetViewProvider<WrittenExamViewProvider>();
    private NetworkNpc? _speaker; // whom the camera shows; null for a call
    private uint _selectedNpcId;
    private string _selectedNpcNameKey = "";
    private DialogPart _currentDialog = DialogPart.Silence;
    private ECameraType? _cameraTypeBeforeDialog;
    private System.Action? _afterExam; // null while nobody waits to speak

    private ICustomizationBehaviour? Body => own.Value?.NetworkSystems.Get<ICustomizationBehaviour>();

    public AssetReference? GetSkinRef(string id) => config.Value.SkinRefs.FirstOrDefault(skin => skin.Id == id)?.SkinRef;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        _exam.Hided += GoOnAfterExam;
        interactions.AddInteractionHandler<NpcTriggerMarker>(EInteractionController.Player, Talk);
        npcs.Follow(line => line.RemoteDialogReceived += ShowRemote, line => line.RemoteDialogReceived -= ShowRemote);
    }

    public override void Dispose()
    {
        base.Dispose();
        _exam.Hided -= GoOnAfterExam;
        interactions.RemoveInteractionHandler<NpcTriggerMarker>(EInteractionController.Player, Talk);
    }

    /// <summary>Several may talk to the same person, and each sees the face.</summary>
    public void Update(float delta)
    {
        if (_speaker is not { IsDestroyed: false } speaker)
            return;

        var middle = Vector3.Lerp(speaker.CameraPoint.Position, speaker.Transform.Position, 0.5f);
        foreach (var other in others.GetPlayers())
            other.NetworkSystems.Get<ICustomizationBehaviour>()?.SetInTheWay((other.Position - middle).X0Z().Length() < Elbowroom);
    }

    protected override void Attach(DialogView view)
    {
        view.CloseRequested += Screen.Hide;
        view.ActionRequested += Act;
        view.Initialize(_selectedNpcNameKey, _currentDialog);
    }

    protected override void Detach(DialogView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.ActionRequested -= Act;
        LookBack();
        _speaker?.TurnTo(null);
        (_speaker, _selectedNpcNameKey, _selectedNpcId) = (null, "", 0);
    }

    internal void Meet(NetworkNpc npc) => _around.Add(npc);

    /// <summary>Somebody has gone, or the player has been taken elsewhere. Nobody goes on talking with the air.</summary>
    internal void SayGoodbye(NetworkNpc npc)
    {
        _around.Remove(npc);
        if (_speaker == npc)
            Screen.Hide();
    }

    private void Talk(ITriggerMarker marker)
    {
        var npc = ((NpcTriggerMarker)marker).NPC;
        Screen.Expect();
        npcs.Value?.RequestDialog(npc.Id, dialog =>
        {
            if (!Screen.IsComing)
                return; // the player has thought better of it
            if (!config.Value.TryGetDialog(dialog, out var found))
            {
                Screen.Hide();
                return;
            }

            if (!npc.IsDestroyed)
                Face(npc);

            Open(npc.Id, npc.NameLocalizeKey, found);
        });
    }

    /// <summary>Whoever has just passed an exam reads the result first.</summary>
    private void ShowRemote(uint npcId, string dialog, string nameKey)
    {
        if (!config.Value.TryGetDialog(dialog, out var found))
            return;

        if (_exam.IsReady)
            _afterExam = Speak;
        else
            Speak();

        void Speak()
        {
            if (cameras.CurrentCameraType is ECameraType.Player && FindNear(nameKey) is { } npc)
                Face(npc);
            Open(npcId, nameKey, found);
        }
    }

    /// <summary>Null for a call. The same person may stand at several places.</summary>
    private NetworkNpc? FindNear(string nameKey) => own.Value is { } player
        ? _around.Find(npc => npc.NameLocalizeKey == nameKey && Vector3.Distance(npc.Transform.Position, player.Position) < Earshot)
        : null;

    private void Face(NetworkNpc npc)
    {
        _speaker?.TurnTo(null);
        if (own.Value?.Transform is { } body)
        {
            body.TurnTo(npc.Transform.Position); // others see them, and nobody talks with their back
            npc.TurnTo(body.Position);
        }

        LookAt(npc);
    }

    private void GoOnAfterExam()
    {
        var waiting = _afterExam;
        _afterExam = null;
        waiting?.Invoke();
    }

    /// <summary>In an open window the talk goes on, so that answers always go to whoever asked.</summary>
    private void Open(uint npcId, string nameKey, DialogPart dialog)
    {
        (_selectedNpcId, _selectedNpcNameKey, _currentDialog) = (npcId, nameKey, dialog);
        if (Screen.IsReady)
            View!.Initialize(nameKey, dialog);
        else
            Screen.Show();
    }

    private void Act(string action) => npcs.Value?.RequestAction(_selectedNpcId, action);

    private void LookAt(NetworkNpc npc)
    {
        _speaker = npc;
        Body?.SetInTheWay(true); // so near, the player's own body would be cut off by the picture's edge, or hide the face
        _cameraTypeBeforeDialog ??= cameras.CurrentCameraType is var type and not ECameraType.Npc ? type : ECameraType.Player;
        cameras.SetFollowTarget(ECameraType.Npc, npc.CameraPoint);
        cameras.SwitchTo(ECameraType.Npc);
    }

    /// <summary>Unless another camera has taken over meanwhile.</summary>
    private void LookBack()
    {
        if (_cameraTypeBeforeDialog is { } before && cameras.CurrentCameraType == ECameraType.Npc)
        {
            cameras.SetFollowTarget(ECameraType.Npc, own.Value?.CameraTarget);
            cameras.SwitchTo(before);
        }

        _cameraTypeBeforeDialog = null;
        Body?.SetInTheWay(false);
        foreach (var other in others.GetPlayers())
            other.NetworkSystems.Get<ICustomizationBehaviour>()?.SetInTheWay(false);
    }
}
