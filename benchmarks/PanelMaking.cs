/*
 * Measures how fast a compiled scene plan can build its panel again. Measure compiles the markup
 * from PanelFile once, outside the timer, and then makes the panel under the same root again and
 * again. Reading and compiling are therefore not in the figure.
 */
using System.Text;

/// <summary>Making a panel of 300 elements whose scene file has been used before.</summary>
public static class PanelMaking
{
    public static double Measure()
    {
        Loop.Reset();
        var root = new SceneObject("root", isRect: true);
        root.Add<Canvas>();
        var plan = SceneCompiler.Compile(Markup.Read(PanelFile(), "panel.xml"));
        if (plan.Problems.Count > 0) throw new InvalidDataException($"The panel has errors: {plan.Problems[0].Message}");
        // Clearing belongs to the timed work: it leaves the root empty, so that each round builds
        // one panel and does not add to the last.
        void Make()
        {
            plan.Make(root);
            root.ClearChildren();
        }
        // Thirty rounds warm up the code before the fifty whose median counts.
        for (var i = 0; i < 30; i++) Make();
        var time = Enumerable.Range(0, 50).Select(_ => Timing.Milliseconds(Make)).Median();
        Loop.Reset();
        return time;
    }

    /// <summary>A column of 33 rows with nine elements each.</summary>
    private static string PanelFile()
    {
        var text = new StringBuilder("""<Box name="Panel" rect="fill" style="panel"><Column rect="fill" padding="32" gap="8">""");
        for (var i = 0; i < 33; i++)
        {
            text.Append($"""
                <Row name="row{i}" height="48" gap="16">
                  <Image sprite="crew" width="40"/>
                  <Text style="heading" text="Ilka Voss" grow="1"/>
                  <Text style="muted" text="Level {i}" width="120"/>
                  <Box style="well" width="200"><Text style="number" rect="fill" text="1,048"/></Box>
                  <Button style="quiet" text="Train" width="140"/>
                  <Toggle text="Keep" width="120"/>
                </Row>
                """);
        }
        return text.Append("</Column></Box>").ToString();
    }
}
