using Quillon.Tasks;

namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>
/// Builds the models of vehicles one after the other, with a frame between two, so that a street full of cars doesn't
/// stall the game.
/// </summary>
public sealed class VehicleModelFactory(FrameTasks tasks)
{
    private readonly Queue<(NetworkVehicleModel Model, CancellationToken Token)> _queue = new();
    private bool _inProcess;

    /// <param name="token">Gives the build up; so does the end of the vehicle.</param>
    public void AddModelToSetup(NetworkVehicleModel model, CancellationToken token)
    {
        _queue.Enqueue((model, token));
        if (!_inProcess)
            tasks.Detach(ProcessAsync());
    }

    private async Task ProcessAsync()
    {
        _inProcess = true;
        try
        {
            await tasks.Next(FramePhase.AfterUpdate); // the vehicle itself stands by then
            while (_queue.TryDequeue(out var next))
            {
                if (next.Token.IsCancellationRequested)
                    continue;

                await BuildAsync(next.Model, next.Token);
                await tasks.NextFrame();
            }
        }
        finally
        {
            _inProcess = false;
        }
    }

    /// <summary>One broken model doesn't keep the others waiting.</summary>
    private static async Task BuildAsync(NetworkVehicleModel model, CancellationToken token)
    {
        try
        {
            await model.BuildAsync(token);
        }
        catch (OperationCanceledException) when (token.IsCancellationRequested)
        {
        }
        catch (Exception e)
        {
            Log.Error($"The model {model.ModelId} of '{model.Object}' can't be built", e);
        }
    }
}
