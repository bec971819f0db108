using Korvane.Content.People.Players;
using Korvane.Content.Storage;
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
        if (kind is ENetworkObject.Player or ENetworkObject.PlayerWoman)
        {
            _bodies.Dress(built, isWoman: kind == ENetworkObject.PlayerWoman);
            if (wardrobe is not null)
                built.Add(new PlayerSkin(wardrobe, isWoman: kind == ENetworkObject.PlayerWoman));
        }

        foreach (var feature in FeatureContents.All)
            feature.Dress(kind, built, stock);
    }
}
