using System.Diagnostics;
using Engine;

namespace App;

/// <summary>Tells how long the steps of the start take, from the start of the process to Play. Then come the commands, and the press on Play if it is asked for.</summary>
internal sealed class StartSteps(bool pressesPlay, CommandRunner commands)
{
    private static readonly DateTime _begin = Process.GetCurrentProcess().StartTime;

    private AutoSignInPanel? _panel;
    private string _step = "";
    private double _since;
    private bool _isReady;
    private bool _isOver;

    private static double Now => (DateTime.Now - _begin).TotalMilliseconds;

    public void Frame()
    {
        if (_isOver) return;
        if (Clock.Frame == 1) Log.Info($"First picture after {Now:0} ms");
        _panel = _panel.Live() ?? SceneTree.FindFirst<AutoSignInPanel>();
        if (_panel is null) return;

        var step = _panel.loadingComplete ? "" : LoadingBarPanel.CurrentStep ?? _step;
        if (step != _step)
        {
            if (_step.Length > 0) Log.Info($"  {Now - _since,5:0} ms  {_step}");
            (_step, _since) = (step, Now);
        }
        if (!_panel.loadingComplete) return;
        if (!_isReady) Log.Info($"Play after {Now:0} ms");
        _isReady = true;
        if (!commands.Frame()) return;
        if (pressesPlay) _panel.Play();
        _isOver = true;
    }
}
