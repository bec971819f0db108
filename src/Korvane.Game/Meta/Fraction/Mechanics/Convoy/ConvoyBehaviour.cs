using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Enums;
using Quillon;

namespace Korvane.Game.Meta.Fraction.Mechanics.Convoy;

/// <summary>Shows on every machine that the server has put a player into handcuffs.</summary>
public sealed class ConvoyBehaviour : Component
{
    private IPlayer _player = null!; // the two are set when the body is created
    private HandHold _hand = null!;
    private GameObject? _model;
    private bool _isHandcuffed;

    public required Func<GameObject> Handcuffs { get; init; }

    protected override void OnCreated() => (_player, _hand) = (Object.Get<IPlayer>(), new(Object.Get<PlayerPropSlots>(), EHandUse.Activity));

    protected override void OnStarted()
    {
        _player.SyncDataFromServer.ConvoyStateChanged += Show;
        Show(_player.SyncDataFromServer.ConvoyData with { StartType = EStartType.StartImmediately });
    }

    protected override void OnDestroyed() => _player.SyncDataFromServer.ConvoyStateChanged -= Show;

    private void Show(ConvoyData convoy)
    {
        var isHandcuffed = convoy.State is EConvoyState.Handcuffed or EConvoyState.Convoyed;
        if (isHandcuffed == _isHandcuffed || _player.IKService.HandcuffsIK is not { } hands)
            return;

        _isHandcuffed = isHandcuffed;
        _model?.Destroy();
        _model = null;
        if (isHandcuffed)
            _hand.Take(EPropSlot.RightHand);
        else
            _hand.GiveBack();

        switch (isHandcuffed, convoy.StartType is EStartType.Start or EStartType.Stop)
        {
            case (true, true):
                hands.Add(Lock);
                break;
            case (true, false):
                hands.AddImmediately(Lock);
                break;
            case (false, true):
                hands.Remove();
                break;
            default:
                hands.RemoveImmediately();
                break;
        }
    }

    private void Lock()
    {
        if (_isHandcuffed) // they may have come off on the way
            _player.IKService.HandcuffsIK!.HandSpawnPoint.Object.Add(_model = Handcuffs());
    }
}
