/*
 * Gives each character a phone number that no other character or phone book entry has, and tells
 * whose a number is. The number lives in the character's stored PhoneLine; the dictionary is only
 * an index, refilled at scope start, extended by Of and trimmed when a holder is removed. OwnerOf
 * reads that index, and Find narrows its answer to players who have a body in the world.
 */
using Korvane.Content.Phone;
using Korvane.Game.Core.Phone;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;
using Quillon.Maths;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Phone;

/// <summary>Whose number it is. Each character gets one with the first visit and keeps it.</summary>
public sealed class PhoneLines(WorldPlayers players, WorldState state, RandomSource random) : IScopeStart
{
    private const int First = 100_000, End = 1_000_000;

    private readonly Dictionary<uint, Holder> _owners = [];

    public void OnScopeStart()
    {
        // Has to come before the first draw in Of, or a new character could get a number that a
        // stored one already has.
        foreach (var owner in state.All(HolderKind.Character))
        {
            if (state.Of(owner).Find<PhoneLine>() is { Number: > 0 } line)
                _owners[line.Number] = owner;
        }

        state.Removing += owner =>
        {
            if (state.Of(owner).Find<PhoneLine>() is { } line)
                _owners.Remove(line.Number);
        };
        players.Spawning += player => player.Get<NetworkPhoneProvider>().Server.Number = Of(player.Holder).Number;
    }

    public PhoneLine Of(Holder owner)
    {
        var line = state.Of(owner).Get<PhoneLine>();
        if (line.Number > 0)
            return line;

        // TryAdd tests and reserves in one step, and runs only for numbers the phone book lacks,
        // so a rejected draw leaves nothing in the index.
        do
        {
            line.Number = (uint)random.Range(First, End);
        }
        while (PhoneBook.Find(line.Number) is not null || !_owners.TryAdd(line.Number, owner));
        return line;
    }

    /// <summary>Null for a number that no character has.</summary>
    public Holder? OwnerOf(uint number) => _owners.TryGetValue(number, out var owner) ? owner : null;

    /// <summary>Null while they are away.</summary>
    public WorldPlayer? Find(uint number) =>
        OwnerOf(number) is { } owner && players.FindCharacter(owner.Id) is { Object: not null } player ? player : null;
}
