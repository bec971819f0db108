/*
 * Walks through the pages of the settings menu, changes options mostly by clicking their controls,
 * and checks the effect on rendering, sound, camera, chat and vehicles. Camera side, distance and
 * tilt are measured before the menu opens and again after it closes, and judged by comparison.
 * CompareWithRestart then builds a second set of settings services over the same preferences and
 * expects the same values. The order of steps matters: later graphics figures build on the preset
 * chosen earlier, and some switches of the last page show their effect only at the end.
 */
using System.Numerics;
using Korvane.Game;
using Korvane.Game.Core.ChatSystem.UI;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Save;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Menu.Settings.Configs;
using Korvane.Game.UI.Menu.Settings.Views;
using Korvane.Game.UI.Menu.Settings.Views.Graphics;
using Korvane.Game.UI.Menu.Settings.Views.Main;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Korvane.Game.UI.Menu.Settings.Views.Sounds;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon;
using Quillon.Audio;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Rendering;
using Quillon.Storage;

namespace Korvane.Scenarios.Visiting;

public sealed class EverySettingTests
{
    [Fact]
    public void Every_setting_acts_at_once_and_is_there_after_a_restart()
    {
        using var visit = new Visit();
        visit.Enter();
        var (world, camera, audio) = (visit.Host.Get<RenderWorld>(), visit.Get<ICameraService>(), visit.Host.Get<AudioSystem>());
        var tasks = visit.Get<IViewService>().GetViewProvider<QuestViewProvider>();
        visit.Read();
        // Measured before the menu opens: the left camera position, the farther view and the
        // inverted input are compared with these below.
        var (side, distance) = (SideOfCamera(), DistanceOfCamera());
        var tilt = TiltByMouse();
        visit.Hands.Key("escape");
        visit.Click("_settingsTitle");
        visit.See("_optionFrameCounter");
        visit.Read();

        Turn("_settingsPageGraphics");
        Choose("_optionGraphics", (int)EGraphicsStateType.Low);
        Assert.Equal((QualitySettings.Low.ShadowMapSize, QualitySettings.Low.DrawDistance, 1), (world.Quality.ShadowMapSize, world.Quality.DrawDistance, world.Sky.Richness));
        Flip("_optionShadows");
        Assert.Equal(0, world.Quality.ShadowMapSize);

        var other = visit.Get<IOtherSettingsService>();
        other.SetUseShortWorldDistance(true); // as a first start on a weak machine does
        Choose("_optionGraphics", (int)EGraphicsStateType.Medium);
        Assert.Equal((QualitySettings.Medium.ShadowMapSize, false), (world.Quality.ShadowMapSize, other.GetValue(EOtherSettingsToggleType.UseShortWorldDistance)));
        other.SetUseShortWorldDistance(true); // by hand, and no lower preset takes it back
        Choose("_optionGraphics", (int)EGraphicsStateType.Low);
        Assert.True(other.GetValue(EOtherSettingsToggleType.UseShortWorldDistance));
        Choose("_optionShadowQuality", 2);
        Assert.Equal(2048, world.Quality.ShadowMapSize);
        Choose("_optionResolution", 1);
        Assert.Equal(QualitySettings.Low.RenderScale / 2, world.Quality.RenderScale, 0.01f);
        Slide("_optionRenderScale");
        // The slider replaces the scale of the preset, but the halving by the resolution stays:
        // 0.95 / 2 = 0.475. The tolerance allows for a value set by a click.
        Assert.Equal(0.95f / 2, world.Quality.RenderScale, 0.03f);
        Choose("_optionFarClip", 3);
        visit.Read();
        Assert.Equal((8000, 8000), (world.Quality.DrawDistance, world.MainCamera!.Far));
        Slide("_optionDetail");
        Assert.Equal(1.15f, world.Quality.DetailBias, 0.05f);
        Choose("_optionTextures", 0);
        Assert.Equal(3, world.Quality.SkippedMips);
        Slide("_optionShadowDistance");
        Assert.Equal(325, world.Quality.ShadowDistance, 15f);
        Choose("_optionSky", 1);
        Assert.Equal(1.35f, world.Sky.Richness);
        Choose("_optionColours", 2);
        Assert.Equal(new PostEffects().Contrast * 0.92f, world.PostEffects.Contrast); // shade comes on top of it

        Turn("_settingsPageMain");
        Choose("_optionCameraPosition", (int)ECameraPosition.Left);
        Slide("_optionFOV");
        visit.Read();
        Assert.Equal(70, world.MainCamera!.FieldOfView, 2f);
        // Set by value, not by a click as in Slide, to end well beyond the starting distance; the
        // check after the menu asks for more than 0.3 further away.
        Line("_optionCameraView").FindInChildren<Slider>()!.Value = 0.9f;
        Flip("_optionInvertInput");
        Choose("_optionFPSLimit", (int)EFpsLimitType.Forty);
        Assert.Equal(40, visit.Host.App.FrameCap);

        Turn("_settingsPageSounds");
        foreach (var bus in Enum.GetValues<EFMODBus>())
        {
            Slide($"_optionVolume{bus}");
            // Buses are found by path: Master alone, the others as Master followed by their enum
            // name.
            Assert.Equal(0.5f, audio.Buses.Find(bus == EFMODBus.Master ? AudioBuses.Master : $"{AudioBuses.Master}{bus}")!.Volume, 0.05f);
        }

        Turn("_settingsPageOther");
        // Flip only reverses a switch, and the effects are checked in different places: the
        // counter and the tasks right below, the time in the chat line and the shiny paint on the
        // vehicle at the end.
        foreach (var key in (string[])["_optionShortDistance", "_optionShinyPaint", "_optionTasks", "_optionNearest", "_optionChatTime", "_optionFrameCounter"])
            Flip(key);
        Assert.NotNull(visit.Host.Scenes.Find<FPSView>());
        Assert.False(tasks.IsReady);
        visit.Hands.Click(Line("_optionLanguage").FindInChildren<Dropdown>()!);
        visit.Read();
        visit.ClickText("Русский");
        visit.RunUntil(() => visit.Host.Texts.Current!.Code == "ru");
        // Opens the file afresh on each poll, so only a value already written to disk counts, not
        // one held in memory.
        visit.RunUntil(() => new Preferences(Path.Combine(visit.Host.Options.DataFolder, "preferences.json")).GetInt(Constants.PlayerPrefsNames.Language) == 1); // the game may end suddenly

        // The first press leaves the settings, the second the pause menu, after which the camera
        // can be measured again.
        visit.Hands.Key("escape");
        visit.Read();
        visit.Hands.Key("escape");
        visit.Read();
        Assert.Equal(-MathF.Sign(side), MathF.Sign(SideOfCamera()));
        Assert.True(DistanceOfCamera() > distance + 0.3f);
        Assert.Equal(-MathF.Sign(tilt), MathF.Sign(TiltByMouse()));
        CompareWithRestart();

        visit.Hands.Key("t");
        visit.RunUntil(() => visit.Host.Scenes.Find<ChatView>() is { IsWriting: true });
        visit.Hands.Type("seagull");
        visit.Hands.Key("enter");
        visit.RunUntil(() => visit.Reads("seagull"));
        Assert.Matches(@"\d\d:\d\d", visit.Host.Scenes.Find<ChatView>()!.Object.FindAllInChildren<Label>().First(static line => line.Text.Contains("seagull")).Text);

        visit.Say("drive kettle");
        var vehicles = visit.Get<IVehicleInteractionService>();
        visit.RunUntil(() => vehicles.InVehicle && vehicles.Vehicle!.Model.Paint.IsReflective);

        // The label sits two widgets below its row, and the row holds the control too.
        GameObject Line(string key) => visit.Hands.Find(key)!.ParentWidget!.ParentWidget!.Object;
        void Turn(string page) => Press(visit.Hands.Find(page)!.ParentWidget!);
        // The choice is the position of the button, so the enum values cast above have to follow
        // the order of the buttons.
        void Choose(string key, int choice) => Press(Line(key).FindInChildren<SwitchStateButtons>()!.ElementAt(choice));
        void Flip(string key) => Press(Line(key).FindInChildren<Switch>()!);
        void Slide(string key) => Press(Line(key).FindInChildren<Slider>()!);
        // Positive when the camera stands to the right of the player, negative to the left; only
        // the sign is compared.
        float SideOfCamera() => Vector3.Dot(camera.Transform!.Position - visit.Player!.Position, camera.Transform.Right);
        float DistanceOfCamera() => Vector3.Distance(camera.Transform!.Position, visit.Player!.Position);

        float TiltByMouse()
        {
            // Forward.Y rises as the view tilts up, so the difference has the sign of the tilt;
            // twenty frames of 6 make a movement of 120.
            var before = camera.Transform!.Forward.Y;
            for (var i = 0; i < 20; i++)
            {
                visit.Host.Get<InputSystem>().State.MoveMouse(default, new Vector2(0, 6));
                visit.Hands.Frame();
            }

            visit.Read();
            return camera.Transform.Forward.Y - before;
        }

        void Press(Widget control)
        {
            visit.Hands.Click(control);
            visit.Hands.Frame();
        }

        void CompareWithRestart()
        {
            var saved = new SaveSettingsService(visit.Host.Preferences);
            var other = new OtherSettingsService(saved, visit.Host.Scenes);
            // The quality is taken before graphics starts, because that service is given the same
            // host and so works on the same world.
            var (graphics, quality) = (new GraphicsSettingsService(saved, other, visit.Host), world.Quality);
            // The saved values start first, since the two others are built on them, and graphics
            // last, as it takes both.
            saved.OnScopeStart();
            other.OnScopeStart();
            graphics.OnScopeStart();
            Assert.Equal(quality, world.Quality);
            Assert.All(Enum.GetValues<EOtherSettingsToggleType>(), toggle => Assert.Equal(visit.Get<IOtherSettingsService>().GetValue(toggle), other.GetValue(toggle)));
            Assert.All(Enum.GetValues<EGraphicsSettingsButtonType>(), item => Assert.Equal(visit.Get<IGraphicsSettingsService>().GetValue(item), graphics.GetValue(item)));
        }
    }
}
