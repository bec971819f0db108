/*
 * Plays the film camera's path between saved views in a test host and checks where it is at chosen
 * moments, once for each interpolation mode.
 */
using System.Numerics;
using Korvane.CameraFly;
using Quillon;
using Quillon.Rendering;
using Quillon.Testing;

namespace Korvane.Scenarios;

public sealed class FilmCameraTests
{
    [Theory]
    [InlineData(0, 62.5f)]
    [InlineData(1, 65.3125f, Label = "begins slowly")]
    public void A_path_leads_back_through_all_saved_views_at_its_speed(int mode, float afterAQuarter)
    {
        using var test = new TestHost();
        test.Host.Add(new RenderWorld(test.Host));
        var tool = new GameObject("Film camera");
        var director = tool.Add(new CameraFlyDirector(tool, "no-encoder") { AutoRecord = false, Mode = (FlyInterpolationMode)mode, Speed = 5 });
        test.Scene.Add(tool);
        foreach (var slot in (int[])[2, 4, 7])
        {
            tool.Transform.Position = new(slot * 10, 0, 0);
            director.SaveKeyframe(slot);
        }

        // Views lie at 20, 40 and 70, so one alone makes no path and nothing starts to play.
        director.PlayAtoB(); // from 1 to 2 there is only one view
        Assert.False(director.IsPlaying);
        (director.SlotA, director.SlotB) = (7, -1);
        director.PlayAtoB();
        Assert.Equal(70, tool.Transform.Position.X);
        test.Run(1.5);
        // Speed 5 for 1.5 s covers 7.5 of the 30 metres from 70 to 40: evenly that gives 62.5,
        // while the slow start has covered only 0.15625 of the way, giving 65.3125.
        Assert.Equal(afterAQuarter, tool.Transform.Position.X, 0.2f);
        test.Run(4.5);
        Assert.Equal(40, tool.Transform.Position.X, 0.2f);
        test.Run(4.2);
        Assert.Equal((false, new Vector3(20, 0, 0)), (director.IsPlaying, tool.Transform.Position));
    }
}
