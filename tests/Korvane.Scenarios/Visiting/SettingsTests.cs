using System.Numerics;
using Korvane.Game.Infrastructure.Camera;
using Quillon.Audio;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Scenarios.Visiting;

public sealed class SettingsTests
{
    [Fact]
    public void A_slider_is_heard_and_felt_at_once_in_the_city()
    {
        using var visit = new Visit();
        visit.Enter();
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
            visit.Hands.Click(visit.Hands.Find(option)!.ParentWidget!.ParentWidget!.Object.FindInChildren<Slider>()!);
        }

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
            return MathF.Acos(Math.Clamp(Vector3.Dot(from, camera.Transform!.Forward), -1, 1));
        }
    }
}
