namespace Rokkaku.Platform.Objects;

/// <summary>Converts angles in degrees, which are applied in the order z, x, y, to quaternions and back.</summary>
public static class EulerAngleConverter
{
    private const float ToRadians = MathF.PI / 180;

    public static Quaternion ToRotation(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * ToRadians, degrees.X * ToRadians, degrees.Z * ToRadians);

    /// <summary>Returns the angles of a rotation, each from 0 to 360 degrees.</summary>
    public static Vector3 FromRotation(Quaternion q)
    {
        var sinX = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        var x = MathF.Asin(sinX);
        float y, z;
        if (MathF.Abs(sinX) > 0.99999f)
        {
            y = 2 * MathF.Atan2(q.Y, q.W);
            z = 0;
        }
        else
        {
            y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new Vector3(RadiansToPositiveDegrees(x), RadiansToPositiveDegrees(y), RadiansToPositiveDegrees(z));
    }

    private static float RadiansToPositiveDegrees(float radians)
    {
        var degrees = radians / ToRadians % 360;
        return degrees < 0 ? degrees + 360 : degrees;
    }
}
