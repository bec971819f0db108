/*
 * Builds one slider from 0 to 1 per listed bus, in this order, with a label key made from the enum
 * name, such as _optionVolumeSFX.
 */
namespace Korvane.Game.UI.Menu.Settings.Views.Sounds;

public sealed class AudioSettingsView : SliderPage<EFMODBus>
{
    public AudioSettingsView() : base(gap: 13)
    {
        foreach (var bus in (EFMODBus[])[EFMODBus.Master, EFMODBus.LobbyMusic, EFMODBus.Radio, EFMODBus.SFX, EFMODBus.Car,
                     EFMODBus.UI, EFMODBus.Weapon, EFMODBus.Voice, EFMODBus.EnvironmentSounds])
            AddSlider(bus, new SwitchStateSlider(0, 1), new SettingLine($"_optionVolume{bus}", hasInfo: false));
    }
}
