namespace Korvane.Content.Texts;

/// <summary>The pages of the settings, with volumes and sensitivity.</summary>
internal static class SettingsTexts
{
    public static readonly GameText[] All =
    [
        new("_settingsPageOther", "General", "Общие"),
        new("_settingsPageControl", "Mouse", "Мышь"),
        new("_settingsPageSounds", "Sound", "Звук"),
        new("_optionSensitivityX", "Horizontal sensitivity", "Чувствительность по горизонтали"),
        new("_optionSensitivityXInfo", "How fast the mouse turns your view left and right.", "Как быстро мышь поворачивает взгляд влево и вправо."),
        new("_optionSensitivityY", "Vertical sensitivity", "Чувствительность по вертикали"),
        new("_optionSensitivityYInfo", "How fast it turns up and down.", "Как быстро взгляд поднимается и опускается."),
        new("_optionVolumeMaster", "Overall volume", "Общая громкость"),
        new("_optionVolumeSFX", "Steps and things", "Шаги и предметы"),
        new("_optionVolumeLobbyMusic", "Menu music", "Музыка в меню"),
        new("_optionVolumeRadio", "Radio", "Радио"),
        new("_optionVolumeCar", "Vehicles", "Транспорт"),
        new("_optionVolumeUI", "Buttons and notices", "Кнопки и уведомления"),
        new("_optionVolumeWeapon", "Weapons", "Оружие"),
        new("_optionVolumeVoice", "Voices", "Голоса"),
        new("_optionVolumeEnvironmentSounds", "Sea, wind and city", "Море, ветер и город"),
    ];
}
