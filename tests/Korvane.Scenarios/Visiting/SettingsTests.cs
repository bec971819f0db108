/*
 * Changes settings with the mouse and checks their effect at once. The first test holds a slider
 * and examines which labels can still be read; the second compares the volume of a bus and the
 * turn of the camera before and after. Both reach the settings from the city by escape and
 * _settingsTitle, and later steps rely on that page being open.
 */
using System.Numerics;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Menu.Settings;
using Korvane.Game.UI.Menu.Settings.Views;
using Quillon.Audio;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Scenarios.Visiting;

public sealed class SettingsTests
{
    [Fact]
    public void Whoever_holds_a_slider_of_the_camera_sees_the_city_and_that_line()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Read();
        visit.Hands.Key("escape");
        visit.Click("_settingsTitle");
        visit.See("_optionFrameCounter");
        visit.Read();
        visit.Hands.Click("_settingsPageMain");
        visit.Read();

        // Goes from the label up to its line and down again to the slider, so the same line can
        // later be exempted from the check.
        var line = visit.Hands.Find("_optionFOV")!.Object.FindInParent<SettingLine>()!;
        var slider = line.Object.FindInChildren<Slider>()!;
        var middle = slider.Rect.ToWorld(slider.Rect.Local.Center);
        visit.Hands.Move(middle.X, middle.Y);
        // The button stays down until Press(false), and the view is examined in between.
        visit.Hands.Press(true);
        visit.Run(0.5);
        // Compares texts instead of a count, so a failure shows which labels stayed visible.
        Assert.Equal([], Readable().Where(label => label.Object.FindInParent<SettingLine>() != line).Select(static label => label.Text));

        visit.Hands.Press(false);
        visit.Run(0.5);
        Assert.Contains(Readable(), label => label == visit.Hands.Find("_optionCameraView"));
        Assert.DoesNotContain(Readable(), label => label == visit.Hands.Find("_pauseContinue")); // the menu waits unseen
        visit.Hands.Key("escape");
        visit.Run(0.5);
        Assert.Contains(Readable(), label => label == visit.Hands.Find("_pauseContinue"));

        IReadOnlyList<Label> Readable() => [.. visit.Hands.Interface.LaidOut.Where(static canvas => canvas is SettingsView or MenuView)
            .SelectMany(static canvas => canvas.Object.FindAllInChildren<Label>()).Where(static label =>
            {
                // A label is as visible as the product of its own alpha and that of all its
                // parents: under a parent at 0 it is unreadable even at 1. Being laid out alone
                // therefore doesn't count.
                var alpha = 1f;
                for (Widget? widget = label; widget is not null; widget = widget.ParentWidget)
                    alpha *= widget.Alpha;
                return alpha > 0.01f && label.Text.Length > 0;
            })];
    }

    [Fact]
    public void A_slider_is_heard_and_felt_at_once_in_the_city()
    {
        using var visit = new Visit();
        visit.Enter();
        // Measured before the setting is touched, since only the ratio of the two turns is
        // checked.
        var before = TurnOfMouse();

        visit.Read();
        visit.Hands.Key("escape");
        visit.Read();
        visit.Click("_settingsTitle");
        visit.See("_optionFrameCounter");
        visit.Read();
        Set("_settingsPageSounds", "_optionVolumeCar");
        Assert.Equal(0.5f, visit.Host.Get<AudioSystem>().Buses.Find("bus:/Car")!.Volume, 0.05f);

        Set("_settingsPageControl", "_optionSensitivityX"); // to a little more than one and a half
        visit.Hands.Key("escape");
        visit.Read();
        visit.Hands.Key("escape");
        visit.Read();
        Assert.InRange(TurnOfMouse() / before, 1.4f, 1.7f);

        void Set(string page, string option)
        {
            visit.Hands.Click(page);
            visit.Read();
            // The slider is looked for two parents above the label, so the nesting of a settings
            // line matters here.
            visit.Hands.Click(visit.Hands.Find(option)!.ParentWidget!.ParentWidget!.Object.FindInChildren<Slider>()!);
        }

        // Moves the mouse by 10 in each of 20 frames, always the same way, so two results differ
        // by sensitivity alone. The angle comes from the dot product and can't exceed half a turn:
        // 200 degrees would read as 160.
        float TurnOfMouse()
        {
            var camera = visit.Get<ICameraService>();
            visit.Read();
            var from = camera.Transform!.Forward;
            for (var i = 0; i < 20; i++)
            {
                visit.Host.Get<InputSystem>().State.MoveMouse(default, new Vector2(10, 0));
                visit.Hands.Frame();
            }

            visit.Read();
            // Rounding can push the dot product just past 1, where Acos gives NaN; the clamp
            // prevents that.
            return MathF.Acos(Math.Clamp(Vector3.Dot(from, camera.Transform!.Forward), -1, 1));
        }
    }
}
