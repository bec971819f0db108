namespace Korvane.Game.Core.Radio;

public enum ERadioStationName
{
    None = -1,
    SoulRiot = 0,
    SantaMonicaRock = 1,
    Inside = 2,
    CruzPop = 3,
    HipHopHub = 4,
}

/// <summary>What a button of the radio does.</summary>
public enum EFMButtonType
{
    None = -1,
    Close = 0,
    Mute = 1,
    Station = 2,
}

/// <summary>What one station plays. Its programme begins anew after so many seconds, in another order.</summary>
public sealed record RadioStationTrackList(ERadioStationName StationName, IReadOnlyList<string> TrackEventPaths,
    IReadOnlyList<string> JingleEventPaths, float TrackListLength);

/// <summary>What rustles between the stations.</summary>
public sealed record RadioChangeNoises(IReadOnlyList<string> EventPaths);

public sealed record RadioControllerConfig
{
    public IReadOnlyList<RadioStationTrackList> StationsTrackLists { get; init; } = [];
    public RadioChangeNoises RadioChangeNoises { get; init; } = new([]);

    public RadioStationTrackList? GetTrackListByName(ERadioStationName name) => StationsTrackLists.FirstOrDefault(list => list.StationName == name);
}
