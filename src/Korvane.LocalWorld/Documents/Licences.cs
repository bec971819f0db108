using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Enums;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Documents;

/// <summary>Who may drive, shoot, fish and run a business. They stay with the character.</summary>
public sealed class Licences(WorldPlayers players, WorldState state) : IScopeStart
{
    public void OnScopeStart() => players.Spawning += player =>
    {
        foreach (var licence in Of(player))
            player.Get<IPlayer>().Info.Licenses.Add(licence);
    };

    /// <summary>Whoever lives here drives, and some also fish.</summary>
    public IReadOnlyCollection<ELicense> Of(Person who) => who is WorldPlayer player ? player.State.Get<GrantedLicenses>().All
        : who.OrderedId % 3 == 0 ? [ELicense.DriverB, ELicense.Fishing] : [ELicense.DriverB];

    public bool Has(Person who, ELicense licence) => Of(who).Contains(licence);

    /// <summary>On the disk soon. Whoever sells one puts <see cref="Grant"/> into the deal.</summary>
    public void Give(WorldPlayer player, ELicense licence) => Change(player, licence, isGiven: true);

    /// <summary>False when there is none to take away.</summary>
    public bool Revoke(WorldPlayer player, ELicense licence) => Change(player, licence, isGiven: false);

    /// <summary>For a deal. The city prints it.</summary>
    public Step Grant(WorldPlayer player, ELicense licence) => new(Holder.City, player.Holder,
        () =>
        {
            var had = Has(player, licence);
            return () => Set(player, licence, had);
        },
        static () => null, () =>
        {
            Set(player, licence, isGiven: true);
            return null;
        });

    private bool Change(WorldPlayer player, ELicense licence, bool isGiven)
    {
        if (Has(player, licence) == isGiven)
            return false;

        Set(player, licence, isGiven);
        state.Keep(player.Holder);
        return true;
    }

    private static void Set(WorldPlayer player, ELicense licence, bool isGiven)
    {
        var all = player.State.Get<GrantedLicenses>().All;
        var shown = player.Object is null ? null : player.Get<IPlayer>().Info.Licenses;
        if (isGiven)
        {
            all.Add(licence);
            shown?.Add(licence);
        }
        else
        {
            all.Remove(licence);
            shown?.Remove(licence);
        }
    }

    private sealed class GrantedLicenses
    {
        public HashSet<ELicense> All { get; init; } = [];
    }
}
