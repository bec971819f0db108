using System.Numerics;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Teleport;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Logging;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests;

/// <summary>Somebody honest whose line is as bad as lines get must never feel that the world judges where they are.</summary>
public sealed class BadLineTests : IDisposable
{
    private const float Sprint = 7.5f; // metres a second

    private static readonly LinkFaults BadLine = new() { DelaySeconds = 0.2, JitterSeconds = 0.08, Loss = 0.1 };

    private readonly TestCity _city = new() { ThrowsOnFault = false }; // this client shows no questions
    private readonly Citizen _ada;
    private readonly WorldPlayer _adaHere; // as the world knows her
    private readonly List<string> _suspicions = [];
    private float _heading;

    public BadLineTests()
    {
        _ada = _city.Enter(1, isOwner: false);
        _adaHere = _city.Resolve<WorldPlayers>().FindCharacter(1)!;
        _city.World.Host.Log.Written += entry =>
        {
            if (entry.Level >= LogLevel.Warning)
                _suspicions.Add(entry.Text);
        };
        _city.Link = BadLine;
    }

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Nobody_on_a_bad_line_is_put_back_or_suspected()
    {
        for (var round = 0; round < 6; round++)
        {
            Move(8, new(0, 0, Sprint));
            Move(3.6, new(0, 4, 1)); // up a ladder
            Move(1.2, new(0, -12, 3)); // off the roof
            _city.Link = new() { DelaySeconds = 3 }; // nothing comes through for a while, then all at once
            Move(3, new(0, 0, Sprint));
            _city.Link = BadLine;
            Move(4, new(0, 0, Sprint));
        }

        using (_city.World.Host.Enter())
            _city.Resolve<Travels>().Put(_adaHere, _city.Resolve<Travels>().FindStreet(_adaHere.Place + new Vector2(900, 0)));
        _city.Run(2);
        Move(5, new(0, 0, Sprint));
        _city.Run(3);
        Assert.Empty(_suspicions);
        Assert.InRange(Vector3.Distance(_adaHere.Position, Body.Position), 0, 0.5f);
    }

    /// <summary>Nobody's machine is too slow for a room, and nobody is to blame for the ground that the world has put them on.</summary>
    [Fact]
    public void Nobody_is_suspected_while_a_room_loads_or_where_the_world_has_set_them_down()
    {
        var common = _ada.Client.LocalPlayer!.Object.Get<NetworkCommonProvider>();
        var goals = new List<Vector3>();
        common.TeleportStarted += (goal, _) => goals.Add(goal.Position);
        _city.Say($"as {_adaHere.OrderedId} enter cafe_1");
        _city.Run(1);
        var room = common.CurrentInterior;
        _city.Run(200);
        Assert.Equal(room, common.CurrentInterior); // or it would load once more
        Body.Position = room.SpawnPosition - Vector3.UnitY * 300;
        _city.Run(2);
        Assert.InRange(Vector3.Distance(_adaHere.Position, Body.Position), 0, 0.5f);

        using (_city.World.Host.Enter())
            _city.Resolve<Travels>().LeaveRoom(_adaHere);
        _city.RunUntil(() => goals.Count == 1);
        _city.Run(60);
        Body.Position = goals[0];
        common.TeleportEnded();
        _city.Run(2);
        for (var i = 0; i < 20; i++)
        {
            Body.Position -= Vector3.UnitY; // the ground doesn't hold
            _city.Run(0.2);
        }

        Assert.Equal((2, 0), (goals.Count, _suspicions.Count));
    }

    [Fact]
    public void A_yes_on_a_bad_line_is_heard_or_the_question_comes_again()
    {
        var (popUps, unheard) = (_city.Resolve<PopUpKeeper>(), 0);
        for (var round = 0; round < 12; round++)
        {
            Ask(); // and then something else, before there is an answer
            _city.Run(round * 0.1);
            var question = Ask();
            _city.Link = round % 4 == 3 ? new() { DelaySeconds = 3 } : BadLine;
            _city.Run(0.1);
            _city.Link = BadLine;
            for (var tries = 1; !question.IsCompleted; tries++, unheard++)
            {
                Assert.InRange(tries, 1, 4);
                _city.Run(tries == 1 && round % 4 == 3 ? 4.5 : 2); // it has come, and has been read
                _ada.Agree(EBalanceType.Bank);
                _city.Run(2.5);
            }

            unheard--;
            Assert.Equal(EBalanceType.Bank, question.Result);
        }

        Assert.InRange(unheard, 0, 4); // of twelve, where one echo in ten gets lost

        Task<EBalanceType?> Ask()
        {
            using (_city.World.Host.Enter())
                return popUps.ChoosePaymentAsync(_adaHere, new("", ""));
        }
    }

    private Quillon.Transform Body => _ada.Client.LocalPlayer!.Transform;

    /// <summary>Goes on her own machine, round a wide bend, and nobody else moves her meanwhile.</summary>
    private void Move(double seconds, Vector3 pace)
    {
        const double Step = 0.1;
        var place = Body.Position;
        for (var passed = 0.0; passed < seconds; passed += Step)
        {
            _heading += 0.02f;
            place += Vector3.Transform(pace, Quaternion.CreateFromAxisAngle(Vector3.UnitY, _heading)) * (float)Step;
            Body.Position = place;
            _city.Run(Step);
            Assert.Equal(place, Body.Position);
        }
    }
}
