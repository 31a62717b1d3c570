/*
 * Tests NotificationService as a component on a scene object: publishing to subscribers by topic,
 * and in-game notices delivered as frames go by. Both tests record what they hear in _heard and
 * compare its exact order. They mainly pin down what happens when a callback changes the service
 * while it is being called.
 */
using Core.Platform.SDK.Notification;

namespace Tests.Platform;

public sealed class NotificationServiceTests : EngineTest
{
    private readonly GameTime _time = new();
    private readonly NotificationService _service;
    private readonly List<string> _heard = [];

    public NotificationServiceTests()
    {
        // The clock is replaced before the service is created, so that the service never sees
        // another one.
        Clock.Provider = _time;
        _service = new SceneObject("Host").Add<NotificationService>();
    }

    [Fact]
    public void TheLastToSubscribeHearsFirst()
    {
        void First(object? payload) => _heard.Add($"first {payload}");
        _service.Subscribe("mail", First);
        _service.Subscribe("mail", payload =>
        {
            _heard.Add($"second {payload}");
            // Takes First off in the middle of a publish. The round under way still reaches it
            // with 1, but 2 goes to the second subscriber alone.
            _service.Unsubscribe("mail", First);
        });
        _service.Publish("mail", 1);
        _service.Publish("mail", 2);
        _service.Publish("nothing", 3);
        Assert.Equal(["second 1", "first 1", "second 2"], _heard);
    }

    [Fact]
    public void ANoticeComesOnceWhenItIsDue()
    {
        _service.ScheduleInGameNotification("a", "replaced", TimeSpan.Zero, (_, text) => _heard.Add(text));
        // Replaces the notice above and throws. The single log entry shows that a failed notice is
        // dropped, not tried again on later frames.
        _service.ScheduleInGameNotification("a", "broken", TimeSpan.Zero, (_, _) => throw new("oops"));
        _service.ScheduleInGameNotification("b", "again", TimeSpan.Zero, Again);
        // Again reschedules itself with no delay. Three calls in three frames show that the new
        // notice waits for the next frame instead of looping within the same one.
        Frames(3, 1.1);
        Assert.Equal(["again", "again", "again"], _heard);
        Assert.StartsWith("Exception processing In Game Notification a: ", Assert.Single(Logged).Message);

        void Again(string key, string text)
        {
            _heard.Add(text);
            _service.ScheduleInGameNotification(key, text, TimeSpan.Zero, Again);
        }
    }
}
