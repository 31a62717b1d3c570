/*
 * Holds one record for the JSON test, with fields that range from numbers and text to gradients,
 * curves and lists. InitValues fills it with sample values, which apart from id differ from those
 * of a new record. Serialize hands the fields over by reference, so the same method serves writing
 * and reading.
 */
namespace KelmTest;

public sealed partial class TestJsonSerializer
{
    /// <summary>A value of each kind that records hold.</summary>
    public sealed class Data : Base, ISerializable
    {
        public int id;
        public int mInt;
        public float mFloat;
        public string? mString;
        public Rect mRect;
        public Vector2 mVector2;
        public Vector3 mVector3;
        public Vector4 mVector4;
        public Gradient mGradient = new();
        public Curve mCurve = Curve.Line(0, 0, 0, 0);
        public int[] mInts = [];
        public List<string> mStrs = [];

        public void InitValues()
        {
            (id, mInt, mFloat, mString) = (0, 1, 2, "MyString");
            (mRect, mVector2, mVector3, mVector4) = (new(0, 0, 100, 100), new(2, 1), new(3, 2, 1), new(4, 3, 2, 1));
            mGradient = new(new(0, 0, 1, 0), new(1, 0, 0));
            mCurve = Curve.Line(0, 0, 1, 1);
            mInts = [5, 10];
            mStrs = ["My ", "string ", "list!"];
        }

        /// <summary>
        /// A new field needs its line here as well as a value in InitValues; without the line it
        /// keeps its default after reading, and the test can't show that it survives.
        /// </summary>
        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.Serialize("mInt", ref mInt);
            s.Serialize("mFloat", ref mFloat);
            s.Serialize("mString", ref mString);
            s.Serialize("mRect", ref mRect);
            s.Serialize("mVector2", ref mVector2);
            s.Serialize("mVector3", ref mVector3);
            s.Serialize("mVector4", ref mVector4);
            s.Serialize("mGradient", ref mGradient);
            s.Serialize("mCurve", ref mCurve);
            s.SerializeArray("mInts", ref mInts);
            s.SerializeList("mStrs", ref mStrs);
        }
    }
}
