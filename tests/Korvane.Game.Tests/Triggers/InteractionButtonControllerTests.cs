/*
 * Checks which of several nearby markers the interaction button selects, depending on viewing
 * angle, distance, movement and the goal of a task. The camera stands at the origin, and Look
 * places person, door and cash machine on a circle of five units around it, while tests move the
 * visitor separately. All markers are registered with the detector by hand, so they count as
 * detected at any distance. Start chooses at once; later changes are noticed only while the host
 * runs, which is why tests run it for half a second before they look at Selected again.
 */
using System.Numerics;
using System.Reflection;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton.SelectionMarker;
using Korvane.Game.Infrastructure.Camera;
using Quillon;
using Quillon.Testing;

namespace Korvane.Game.Tests.Triggers;

public sealed class InteractionButtonControllerTests : IDisposable
{
    private readonly TestHost _host = new();
    /// <summary>
    /// All four are of the class Offer and differ only in their flags, so they share one handler
    /// and compete with each other. The cash machine has no flag and stands for any plain thing.
    /// </summary>
    private readonly Offer _person = new() { Somebody = true }, _door = new() { Door = true }, _cashMachine = new(), _ring = new() { Ring = true };
    private readonly GameObject _visitor = new();
    private readonly TriggerDetector _detector;
    private readonly InteractionButtonController _controller;
    /// <summary>
    /// The controller reads this through a delegate, so a test can set a goal after Start.
    /// </summary>
    private Vector3? _taskGoal;

    public InteractionButtonControllerTests()
    {
        var eye = new GameObject();
        _host.Scene.Add(eye);
        // The proxy is an Eye as well as the service, which lets the test hand it the transform
        // that the controller asks for.
        var camera = DispatchProxy.Create<ICameraService, Eye>();
        ((Eye)(object)camera).Transform = eye.Transform;
        _visitor.Transform.Position = new(3, 0, 2); // nearer to the door, though not on its mat
        _detector = _visitor.Add(new TriggerDetector());
        _host.Scene.Add(_visitor);
        foreach (var marker in (Offer[])[_person, _door, _cashMachine, _ring])
        {
            var thing = new GameObject();
            // This is behind the camera. The ring stays there unless a test moves it, so it
            // doesn't disturb the others.
            thing.Transform.Position = -Vector3.UnitZ;
            thing.Add(marker);
            _host.Scene.Add(thing);
            _detector.GetHandler(typeof(Offer)).AddTrigger(marker);
        }

        _controller = new(new() { TriggerTypes = [typeof(Offer)] }, new(camera), DispatchProxy.Create<ISelectionMarkerService, Eye>(),
            DispatchProxy.Create<IInteractionButtonDisplayer, Eye>(), _host.Host.Tasks, _host.Host.Time, findTaskGoal: () => _taskGoal);
        _controller.SetTriggerDetector(_detector);
    }

    public void Dispose()
    {
        // The controller works with the host's tasks and time, so it goes first.
        _controller.Dispose();
        _host.Dispose();
    }

    [Fact]
    public void The_choice_stays_while_somebody_breathes_and_changes_when_one_looks_elsewhere()
    {
        Look(person: 18, door: 10);
        _controller.Start();
        Assert.Same(_door, _controller.Selected);

        // The person at 16 and the door at 10 don't change the choice, but 10 against 16 does.
        // Afterwards 18 against 10 keeps the person, although the same angles gave the door at the
        // start: the choice depends on the one before it.
        Look(person: 16, door: 10);
        Assert.Same(_door, _controller.Selected);

        Look(person: 10, door: 16);
        Assert.Same(_person, _controller.Selected);

        Look(person: 18, door: 10);
        Assert.Same(_person, _controller.Selected);
    }

    [Fact]
    public void Whoever_stands_before_a_door_is_meant_and_not_the_door()
    {
        Look(person: 40, door: 0);
        _controller.Start();
        Assert.Same(_door, _controller.Selected);

        // The door is nearer to the middle by one degree and is already selected, yet the person
        // wins.
        Look(person: 2, door: 1);
        Assert.Same(_person, _controller.Selected);
    }

    [Fact]
    public void On_the_doormat_the_door_comes_first_unless_one_looks_at_somebody()
    {
        Look(person: 100, door: 40, cashMachine: 5);
        _controller.Start();
        Assert.Same(_cashMachine, _controller.Selected);

        // The visitor now stands at the door, raised by 0.9. The angles stay the same, so only
        // this position makes the door win over the cash machine at 5 degrees.
        _visitor.Transform.Position = _door.Position with { Y = 0.9f };
        Look(person: 100, door: 40, cashMachine: 5);
        Assert.Same(_door, _controller.Selected);

        _controller.Stop();
        // Without this the door would be the previous choice and could hold on to the selection.
        // The new choice has to come from the angles alone.
        _controller.SetSelectedMarker(null);
        Look(person: 0, door: 60, cashMachine: 5);
        _controller.Start();
        Assert.Same(_person, _controller.Selected);
    }

    [Theory]
    [InlineData(false, 10, 25, true, Label = "somebody at arm's length")]
    [InlineData(true, 10, 25, true, Label = "something that was dropped on the step")]
    [InlineData(false, 25, 10, false, Label = "one looks at the door")]
    [InlineData(true, 25, 10, false)]
    public void On_the_doormat_one_means_what_one_looks_at(bool isThing, float meant, float door, bool expected)
    {
        var other = isThing ? _cashMachine : _person;
        // A thing on the ground may win on the doormat like a person. The cash machine in the test
        // before doesn't lie there, and loses to the door even at 5 degrees.
        _cashMachine.Lies = isThing;
        Look(person: isThing ? 180 : meant, door, cashMachine: isThing ? meant : 180);
        // Look moves the door, so the visitor can be placed beside it only afterwards.
        _visitor.Transform.Position = _door.Position + new Vector3(0, 0, 0.9f);
        _controller.Start();
        Assert.Same(expected ? other : _door, _controller.Selected);
    }

    [Theory]
    [InlineData(13, 10, true, Label = "both are in view")]
    [InlineData(25, 10, false, Label = "one looks at the door")]
    public void On_the_doormat_a_task_leads_to_whoever_stands_beside_it(float person, float door, bool expected)
    {
        Look(person, door);
        _visitor.Transform.Position = _door.Position + new Vector3(0, 0, 0.9f);
        _controller.Start();
        Assert.Same(_door, _controller.Selected);

        // The goal is one unit from the person, not exactly on them. It tips the choice at 13
        // against 10 degrees, but not at 25 against 10.
        _taskGoal = _person.Position - Vector3.UnitZ;
        _host.Run(0.5);
        Assert.Same(expected ? _person : _door, _controller.Selected);
    }

    [Fact]
    public void In_the_ring_beside_a_door_one_goes_in_where_a_task_leads()
    {
        Look(person: 180, door: 5);
        // The ring is 2.4 units to the side of the door, and the visitor stands in its centre.
        // That outweighs the door's 5 degrees until the task's goal is the door itself.
        _ring.Transform.Position = _door.Position + new Vector3(2.4f, 0, 0);
        _visitor.Transform.Position = _ring.Position;
        _controller.Start();
        Assert.Same(_ring, _controller.Selected);

        _taskGoal = _door.Position;
        _host.Run(0.5);
        Assert.Same(_door, _controller.Selected);
    }

    [Fact]
    public void Between_a_door_and_whoever_stands_beside_it_one_talks_and_a_step_further_goes_in()
    {
        Look(person: 15, door: 4);
        // Person and door are about 1.65 units apart here. Halfway the visitor is 0.83 from both
        // and the person wins; at 0.7 it is about 1.16 to the person and 0.5 to the door, and the
        // door wins.
        _visitor.Transform.Position = Vector3.Lerp(_person.Position, _door.Position, 0.5f);
        _controller.Start();
        Assert.Same(_person, _controller.Selected);

        _visitor.Transform.Position = Vector3.Lerp(_person.Position, _door.Position, 0.7f);
        _host.Run(0.5);
        Assert.Same(_door, _controller.Selected);
    }

    [Fact]
    public void In_a_ring_beside_somebody_one_means_the_ring_until_one_steps_up_to_them()
    {
        Look(person: 5, door: 120);
        _ring.Transform.Position = _person.Position + new Vector3(-1.7f, 0, 0);
        // Ring and person are 1.7 units apart. At 0.4 of the way the visitor is 0.68 from the
        // ring's centre and 1.02 from the person; at 0.6 these distances are swapped, and so is
        // the choice.
        _visitor.Transform.Position = Vector3.Lerp(_ring.Position, _person.Position, 0.4f);
        _controller.Start();
        Assert.Same(_ring, _controller.Selected);

        _visitor.Transform.Position = Vector3.Lerp(_ring.Position, _person.Position, 0.6f);
        _host.Run(0.5);
        Assert.Same(_person, _controller.Selected);
    }

    [Theory]
    [InlineData(false, Label = "a car")]
    [InlineData(true)]
    public void Whoever_passes_is_not_meant_until_they_stop(bool isPerson)
    {
        var (passing, other) = isPerson ? (_person, _cashMachine) : (_cashMachine, _person);
        // The passing marker is in the very middle and the other at 60 degrees, so only the
        // movement can make the other one win.
        Look(person: isPerson ? 0 : 60, door: 120, cashMachine: isPerson ? 60 : 0);
        passing.IsMoving = true;
        _controller.Start();
        Assert.Same(other, _controller.Selected);

        passing.IsMoving = false;
        _host.Run(0.5);
        Assert.Same(passing, _controller.Selected);
    }

    [Fact]
    public void For_a_moment_after_the_button_has_changed_its_key_does_what_it_said_before()
    {
        Look(person: 20, door: 90);
        _controller.Start();
        Change();
        Assert.Same(_person, _controller.Meant);
        // Selected has changed already, while Meant, which the key acts on, follows after a delay.
        // That delay has to be over within 0.4 seconds.
        _host.Run(0.4);
        Assert.Same(_door, _controller.Meant);

        Look(person: 20, door: 90);
        Change();
        _detector.GetHandler(typeof(Offer)).RemoveTrigger(_person); // who has gone isn't meant
        Assert.Same(_door, _controller.Meant);

        void Change()
        {
            Assert.Same(_person, _controller.Meant);
            (_person.Transform.Position, _door.Transform.Position) = (_door.Transform.Position, _person.Transform.Position);
            // Small steps stop right after the selection changes. A longer run could use up the
            // delay before the test looks at Meant.
            while (_controller.Selected == _person)
                _host.Run(0.02);
        }
    }

    /// <param name="person">Degrees beside the middle of the picture, on the other side than the door.</param>
    private void Look(float person, float door, float cashMachine = 180)
    {
        (_person.Transform.Position, _door.Transform.Position, _cashMachine.Transform.Position) = (At(-person), At(door), At(cashMachine));
        // If the controller has been started, this gives it time to choose anew.
        _host.Run(0.5);

        // Zero degrees is straight ahead at (0, 0, 5), 90 is (5, 0, 0), and 180 lies behind the
        // camera.
        static Vector3 At(float degrees) => Vector3.Transform(5 * Vector3.UnitZ, Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * MathF.PI / 180));
    }

    /// <summary>
    /// DispatchProxy derives a class from this one at run time, so it can't be sealed. The one
    /// class serves three interfaces: calls are told apart by name, and TryShow reports success so
    /// that the button counts as shown.
    /// </summary>
    public class Eye : DispatchProxy
    {
        public Transform? Transform { get; set; }

        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args) => targetMethod?.Name switch
        {
            "get_Transform" => Transform,
            "TryShow" => true,
            _ => null,
        };
    }

    private sealed class Offer : TriggerMarker, ITriggerMarker
    {
        public bool Somebody { get; init; }
        public bool Door { get; init; }
        public override bool IsSomebody => Somebody;
        public override bool IsDoor => Door;
        public bool Ring { get; init; }
        public override bool IsRing => Ring;
        public bool Lies { get; set; }
        /// <summary>
        /// The interface is listed again on this class so that it can supply its own IsOnGround;
        /// callers see it only through ITriggerMarker.
        /// </summary>
        bool ITriggerMarker.IsOnGround => Lies;
        public bool IsMoving { get; set; }
        public override bool IsPassing => IsMoving;
    }
}
