using System.Numerics;
using Korvane.Content.Admin;
using Korvane.Game.API.Request.Data;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.CustomNetworkManager;
using Korvane.Game.Infrastructure.WorldStreaming;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.Plan;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.PlayerSpawn;

/// <summary>Offers newcomers a place, and puts them there.</summary>
public sealed class SpawnKeeper(
    NetworkServer server, WorldPlayers players, SpawnPlaces places, ICharacterBook characters, CitySurvey city,
    Travels travels, BesideVehicles beside, Stores stores, Gifts gifts, FrameTasks tasks, RandomSource random, WorldFaults faults, WorldState state) : IScopeStart
{
    private const float ArrivalRadius = 2.5f;

    public void OnScopeStart()
    {
        places.Add(EPlayerSpawnPositionType.LastExit, LastExitOf);
        places.Add(EPlayerSpawnPositionType.Started, _ => OnFerrySquare());
        server.Handle<PlayerReadyForSpawnMessage>((client, _) => tasks.Detach(OfferAsync(client)));
        server.Handle<PlayerSpawnMessage>((client, choice) => Spawn(client, choice.OptionSelectedIndex));
        server.Handle<PlayerWorldLoadedMessage>((client, _) => players.Enter(client.Player()));
        players.Leaving += RememberPlace;
        state.Saving += () => // or after a power cut they would stand where they last left
        {
            foreach (var player in players.All)
                RememberPlace(player);
        };
    }

    private async Task OfferAsync(ClientConnection client)
    {
        await city.GetPlanAsync(); // or the whole world would wait on the newcomer's behalf
        if (faults.WithholdsSpawnOffers)
            return;

        Offer(client);
        await tasks.NextFrame(); // the offer has left
        Prepare(client.Player());
    }

    private void Offer(ClientConnection client) => client.Send(new SuggestSpawnPlayerMessage(places.OfferTo(client.Player())));

    /// <summary>All of this takes long when it is first asked for. So it happens while they choose, and not while they wait.</summary>
    private void Prepare(WorldPlayer player)
    {
        _ = (stores.OfCharacter(player.CharacterId), gifts.Of(player.Holder), StaffTable.Possibilities);
        server.Templates.Build(BodyOf(player)).Object.Destroy();
    }

    private uint BodyOf(WorldPlayer player) =>
        (uint)(characters.Find(player.CharacterId)?.Skin.Gender == CustomizationBehaviour.EGender.Female ? ENetworkObject.PlayerWoman : ENetworkObject.Player);

    private void Spawn(ClientConnection client, int index)
    {
        var player = client.Player();
        if (player.Object is not null)
            return;

        if (places.Find(player, index) is not { } place)
        {
            Offer(client); // it has gone while they chose, such as a home that was taken
            return;
        }

        server.SpawnPlayer(client, BodyOf(player), built =>
        {
            built.Object.Transform.SetPose(place.Position, place.Rotation);
            players.Spawn(player, built);
        });
    }

    private PointData? LastExitOf(WorldPlayer player) =>
        characters.Find(player.CharacterId)?.LastPosition is { X: { } x, Y: { } y, Z: { } z }
            && float.IsFinite(x) && float.IsFinite(y) && float.IsFinite(z)
            ? beside.Find(new(x, y, z)) ?? new PointData(travels.FindFloor(new Vector3(x, y, z)), Quaternion.Identity)
            : null;

    /// <summary>In front of the fountain, with the ferry behind it; not everybody on the same stone.</summary>
    private PointData OnFerrySquare()
    {
        var plan = city.Plan;
        var stone = FerrySquare.Arrival + random.InUnitCircle * ArrivalRadius;
        var ahead = FerrySquare.Fountain - stone;
        return new PointData(plan.ArrivalAt(stone), Rotations.FromEuler(0, MathF.Atan2(ahead.X, ahead.Y) * (180 / MathF.PI), 0));
    }

    private void RememberPlace(WorldPlayer player)
    {
        if (player.Object is not null && characters.Find(player.CharacterId) is { } record)
            record.LastPosition = LogoutPositionData.CreateFromVector3(player.Footing, interiorId: null);
    }
}
