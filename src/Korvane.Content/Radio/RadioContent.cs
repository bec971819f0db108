/*
 * Supplies the radio panel, its texts and the data of the stations. Tuning turns each entry of
 * Stations.All into a track list through ListOf, which writes out the event paths of songs and
 * jingles and adds up how long one round lasts. The paths are plain text built from station names
 * and song titles, so renaming either changes the path too.
 */
using Korvane.Content.Audio.Music;
using Korvane.Content.Delivery;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Texts;
using Korvane.Game.Core.Radio;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Content.Radio;

/// <summary>The stations on the air, and the panel by which one changes them.</summary>
public sealed class RadioContent : FeatureContent
{
    private const string Prefix = "event:/Radio/";

    public override IEnumerable<GameText> Texts =>
    [
        new("_radioSoulRiot", "Slow Tide", "Тихий прилив"),
        new("_radioSantaMonicaRock", "Gravel Road", "Гравийка"),
        new("_radioInside", "The Attic", "Чердак"),
        new("_radioCruzPop", "Orange Soda", "Апельсиновая"),
        new("_radioHipHopHub", "Corner Table", "Столик в углу"),
        new("_radioMute", "Mute", "Без звука"),
        new("_radioSilent", "The sound is off", "Звук выключен"),
        new("_radioClose", "Close", "Закрыть"),
    ];

    public override IEnumerable<ScreenRow> Screens => [Screen<RadioViewProvider, RadioView>(EViewSortingOrder.Center)];

    public override IEnumerable<object> Tuning =>
    [
        new RadioControllerConfig
        {
            // The position in Stations.All becomes the enum value: the first station gets 0, the
            // second 1. That list must therefore follow the numbers of ERadioStationName. A
            // station moved within it would get another name, and the cast wouldn't complain.
            StationsTrackLists = [.. Stations.All.Select(static (station, number) => ListOf((ERadioStationName)number, station))],
            RadioChangeNoises = new([$"{Prefix}Tuning/Paper", $"{Prefix}Tuning/Sea", $"{Prefix}Tuning/Toast"]),
        },
    ];

    public override IEnumerable<object> ProjectTuning => [new AudioSnapshotServiceConfig()];

    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
        [("radio", static () => HudScreens.Show(HudScreens.Fill(new RadioView(), static view =>
        {
            // Station and mute are set before the panel opens, so the sample shows a chosen
            // station with the sound off.
            view.CanvasController.SelectButton(EFMButtonType.Station, ERadioStationName.CruzPop);
            view.CanvasController.SetMute(true);
            view.CanvasController.Open();
        })))];

    /// <summary>Each song and each jingle once, then the round begins anew.</summary>
    private static RadioStationTrackList ListOf(ERadioStationName name, Station station) => new(name,
        [.. station.Songs.Select(song => $"{Prefix}{station.Name}/{song.Title}")],
        [.. Enumerable.Range(1, RadioSounds.JinglesPerStation).Select(number => $"{Prefix}{station.Name}/Jingle{number}")],
        station.Songs.Sum(Song.SecondsOf) + RadioSounds.JinglesPerStation * Jingle.SecondsOf(station));
}
