/*
 * Words the settings screen: page names, options, their explanations and some of the values to
 * choose from. The prefix of a key tells these apart: _settingsPage for a page, _option for a
 * setting, and _cameraPosition or _frameLimit for a value. The class is internal, so only code of
 * its own assembly can read the list directly.
 */
namespace Korvane.Content.Texts;

/// <summary>The pages of the settings, with volumes and sensitivity.</summary>
internal static class SettingsTexts
{
    /// <summary>
    /// An option's explanation has the option's key with Info added, as in _optionFOV and
    /// _optionFOVInfo. The volume options have no such row, so code that shows explanations must
    /// manage without one there. Key and label of a page can differ: _settingsPageMain reads
    /// "Camera" and _settingsPageOther reads "General", so look for a page by its key and not by
    /// what the screen says. The field is readonly, but that protects only the reference; the
    /// array's elements could still be replaced, so readers should leave them alone.
    /// </summary>
    public static readonly GameText[] All =
    [
        new("_settingsPageOther", "General", "Общие"),
        new("_settingsPageMain", "Camera", "Камера"),
        new("_settingsPageControl", "Mouse", "Мышь"),
        new("_settingsPageSounds", "Sound", "Звук"),
        new("_optionShinyPaint", "Shiny paint", "Блестящая краска"),
        new("_optionShinyPaintInfo", "The vehicle you sit in reflects its surroundings.", "Транспорт, в котором вы сидите, отражает всё вокруг."),
        new("_optionCameraPosition", "Camera side", "Сторона камеры"),
        new("_optionCameraPositionInfo", "Over which shoulder you look.", "Через какое плечо вы смотрите."),
        new("_cameraPositionLeft", "Left", "Слева"),
        new("_cameraPositionCenter", "Centre", "По центру"),
        new("_cameraPositionRight", "Right", "Справа"),
        new("_optionCameraView", "Camera distance", "Расстояние камеры"),
        new("_optionCameraViewInfo", "How far behind you it stays on foot.", "Как далеко она держится, когда вы идёте."),
        new("_optionFOV", "Field of view", "Угол обзора"),
        new("_optionFOVInfo", "A wider one shows more at the sides.", "Чем он шире, тем больше видно по сторонам."),
        new("_optionInvertInput", "Inverted up and down", "Обратный вертикальный обзор"),
        new("_optionInvertInputInfo", "Mouse forward looks down.", "Мышь вперёд — взгляд вниз."),
        new("_optionFPSLimit", "Frames per second", "Кадров в секунду"),
        new("_optionFPSLimitInfo", "A limit keeps the computer cooler. Applies in the city.", "С ограничением компьютер меньше греется. Действует в городе."),
        new("_frameLimitUnlimited", "No limit", "Без ограничения"),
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
