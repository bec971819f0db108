namespace Korvane.Game.Infrastructure.References;

/// <summary>Names something in tuning data without holding it. Two of one class with the same id mean the same thing.</summary>
public record IdReference(uint Id);

public sealed record ItemIdReference(uint Id) : IdReference(Id);

public sealed record NPCIdReference(uint Id) : IdReference(Id);

public record StringIdReference(string Id);

public sealed record AlertReference(string Id) : StringIdReference(Id);

public sealed record DialogNpcIdReference(string Id) : StringIdReference(Id);

public sealed record TriggerIdReference(string Id) : StringIdReference(Id);

public sealed record UniformSetIdReference(string Id) : StringIdReference(Id);
