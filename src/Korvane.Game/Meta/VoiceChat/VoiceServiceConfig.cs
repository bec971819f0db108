namespace Korvane.Game.Meta.VoiceChat;

public enum EVoiceSource
{
    Default = 0,
    CarMegaphone = 1,
}

public sealed record VoiceServiceConfig
{
    public string ProximityRoomName { get; init; } = "Voice";

    /// <summary>Metres. Whoever speaks is heard by all whose range touches the same part of the city.</summary>
    public int ProximityRange { get; init; } = 15;

    /// <summary>A voice is at its loudest up to the first distance, and silent beyond the second.</summary>
    public float MinDistance { get; init; } = 2;
    public float MaxDistance { get; init; } = 25;

    /// <summary>Where car megaphones are heard.</summary>
    public string RoomName { get; init; } = "CarMegaphone";
    public int RoomRange { get; init; } = 50;

    /// <summary>So long we go on listening after the last megaphone nearby was switched off.</summary>
    public float MegaphoneLingerSeconds { get; init; } = 30;

    public IReadOnlyDictionary<EVoiceSource, string> BusPaths { get; init; } = new Dictionary<EVoiceSource, string>
    {
        [EVoiceSource.Default] = "bus:/Voice",
        [EVoiceSource.CarMegaphone] = "bus:/Voice/Megaphone",
    };
}

/// <summary>How far a voice carries through a car's megaphone, in metres.</summary>
public sealed record MegaphoneVoiceServiceConfig
{
    public float MinDistance { get; init; } = 15;
    public float MaxDistance { get; init; } = 50;
}
