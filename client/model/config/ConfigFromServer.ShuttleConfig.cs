public sealed partial class ConfigFromServer
{
    /// <summary>
    /// Prices the instant return of a shuttle from five points of time and cost, with straight
    /// lines between them. PredictSpeedupCost reads the fields afresh at each call, so newly loaded
    /// values count at once.
    /// </summary>
    public sealed class ShuttleConfig : ISerializable
    {
        // The curve that gives the chance of success for the crew's skill.
        public float sigmoid_steepness;
        public float sigmoid_midpoint;

        /// <summary>How much of the weaker skill of a seat counts.</summary>
        public float secondary_skill_percentage;

        /// <summary>
        /// The Y values of the curve. Each belongs to the time with the same number, so a cost and
        /// its time must change together.
        /// </summary>
        public float shuttle_speedup_formula_v2_gmr_cost_1;
        public float shuttle_speedup_formula_v2_gmr_cost_2;
        public float shuttle_speedup_formula_v2_gmr_cost_3;
        public float shuttle_speedup_formula_v2_gmr_cost_4;
        public float shuttle_speedup_formula_v2_gmr_cost_5;
        /// <summary>
        /// The X values, in the same seconds as the argument of PredictSpeedupCost. They must rise
        /// from 1 to 5, because the search for a stretch stops at the first time that is not
        /// exceeded.
        /// </summary>
        public float shuttle_speedup_formula_v2_time_1;
        public float shuttle_speedup_formula_v2_time_2;
        public float shuttle_speedup_formula_v2_time_3;
        public float shuttle_speedup_formula_v2_time_4;
        public float shuttle_speedup_formula_v2_time_5;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("sigmoid_steepness", ref sigmoid_steepness);
            s.Serialize("sigmoid_midpoint", ref sigmoid_midpoint);
            s.Serialize("secondary_skill_percentage", ref secondary_skill_percentage);
            s.Serialize("shuttle_speedup_formula_v2_gmr_cost_1", ref shuttle_speedup_formula_v2_gmr_cost_1);
            s.Serialize("shuttle_speedup_formula_v2_gmr_cost_2", ref shuttle_speedup_formula_v2_gmr_cost_2);
            s.Serialize("shuttle_speedup_formula_v2_gmr_cost_3", ref shuttle_speedup_formula_v2_gmr_cost_3);
            s.Serialize("shuttle_speedup_formula_v2_gmr_cost_4", ref shuttle_speedup_formula_v2_gmr_cost_4);
            s.Serialize("shuttle_speedup_formula_v2_gmr_cost_5", ref shuttle_speedup_formula_v2_gmr_cost_5);
            s.Serialize("shuttle_speedup_formula_v2_time_1", ref shuttle_speedup_formula_v2_time_1);
            s.Serialize("shuttle_speedup_formula_v2_time_2", ref shuttle_speedup_formula_v2_time_2);
            s.Serialize("shuttle_speedup_formula_v2_time_3", ref shuttle_speedup_formula_v2_time_3);
            s.Serialize("shuttle_speedup_formula_v2_time_4", ref shuttle_speedup_formula_v2_time_4);
            s.Serialize("shuttle_speedup_formula_v2_time_5", ref shuttle_speedup_formula_v2_time_5);
        }

        /// <summary>The premium currency that brings a shuttle home at once. The last stretch of the curve has no end.</summary>
        public int PredictSpeedupCost(float secondsRemaining)
        {
            // Less than a second left is free, whatever the first point costs. A negative time
            // isn't caught here and goes on to the curve.
            if (secondsRemaining is >= 0 and < 1) return 0;
            ReadOnlySpan<Vector2> points =
            [
                new(shuttle_speedup_formula_v2_time_1, shuttle_speedup_formula_v2_gmr_cost_1),
                new(shuttle_speedup_formula_v2_time_2, shuttle_speedup_formula_v2_gmr_cost_2),
                new(shuttle_speedup_formula_v2_time_3, shuttle_speedup_formula_v2_gmr_cost_3),
                new(shuttle_speedup_formula_v2_time_4, shuttle_speedup_formula_v2_gmr_cost_4),
                new(shuttle_speedup_formula_v2_time_5, shuttle_speedup_formula_v2_gmr_cost_5),
            ];
            // Up to the first time the cost is flat. This also leaves only times beyond the first
            // point for the search, so a stretch always has a point before it.
            if (secondsRemaining <= points[0].X) return (int)MathF.Round(points[0].Y);

            // Stops at index 4 at the latest, so a time beyond the fifth point still gets the
            // stretch from the fourth to the fifth, and its slope carries on.
            var next = 1;
            while (next < points.Length - 1 && secondsRemaining > points[next].X) next++;
            var (from, to) = (points[next - 1], points[next]);
            // The gap between the two times is the divisor, so they must differ. From (60, 10) to
            // (120, 25) the slope is 0.25, and 70 seconds give 12.5. MathF.Round takes a half to
            // the even number, so the cost is 12.
            return (int)MathF.Round(from.Y + (secondsRemaining - from.X) * ((to.Y - from.Y) / (to.X - from.X)));
        }
    }
}
