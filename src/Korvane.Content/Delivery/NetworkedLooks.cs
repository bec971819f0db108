using Korvane.Content.People.Players;
using Korvane.Content.Storage;
using Korvane.Content.Triggers;
using Korvane.Game.Core.Labels;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Infrastructure.Network;
using Quillon;

namespace Korvane.Content.Delivery;

/// <summary>What a client adds to the objects that a server shows it: all that can be seen, heard and touched.</summary>
/// <param name="wardrobe">Null when nobody looks.</param>
public sealed class NetworkedLooks(PlayerWardrobe? wardrobe, Stock? stock = null)
{
    private readonly PlayerDresser _bodies = new(stock);

    public void Dress(ENetworkObject kind, GameObject built)
    {
        switch (kind)
        {
            case ENetworkObject.Player or ENetworkObject.PlayerWoman:
                _bodies.Dress(built, isWoman: kind == ENetworkObject.PlayerWoman);
                if (wardrobe is not null)
                    built.Add(new PlayerSkin(wardrobe, isWoman: kind == ENetworkObject.PlayerWoman));
                break;
            case ENetworkObject.Car or ENetworkObject.PartialCar or ENetworkObject.Motorcycle or ENetworkObject.JointMotorcycle:
                VehicleObject.Dress(built);
                break;
            case ENetworkObject.ExitMarker:
                built.Add<Label>();
                break;
            case ENetworkObject.TriggerPoint:
                TriggerPointObject.Dress<TriggerPointMarker>(built, TriggerLook.Build());
                break;
            case ENetworkObject.InteractionTriggerPoint:
                TriggerPointObject.Dress<InteractionTriggerPointMarker>(built, TriggerLook.Build());
                break;
        }

        foreach (var feature in FeatureContents.All)
            feature.Dress(kind, built, stock);
    }
}
