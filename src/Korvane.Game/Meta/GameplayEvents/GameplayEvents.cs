// Only a server that several worlds share asks for these.
using Korvane.Game.Infrastructure.References;

namespace Korvane.Game.Meta.GameplayEvents;

/// <summary>Something that happens in the city for a while.</summary>
public interface IGameplayEvent
{
    void Start();
    void Stop();
}

public sealed record GameplayEventIdReference(string Id) : StringIdReference(Id);

/// <param name="EventType">A class that is an <see cref="IGameplayEvent"/>.</param>
public sealed record GameplayEventConfig(Type EventType, GameplayEventIdReference IdReference);

/// <summary>From an hour of the UTC clock on, every so many hours.</summary>
public readonly record struct ScheduledGameplayEventData(uint StartHour, uint ShiftHour, StringIdReference IdReference);

public sealed record ScheduledGameplayEventConfig(ScheduledGameplayEventData EventData);
